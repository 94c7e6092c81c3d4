import { StorageService } from './storage.service';

describe('without a database', () => {
  it('a value of an earlier version does not come back once it was changed or removed', async () => {
    localStorage.setItem('accessToken', 'old');
    localStorage.setItem('language', 'eu');
    await StorageService.initializeStorage();
    expect(StorageService.getItem('accessToken')).toBe('old');
    await StorageService.removeItem('accessToken');
    await StorageService.setItem('language', 'es');
    expect(localStorage.length).toBe(0);
  });
});
