/*
 * Checks the two steps that turn a list of meeting members into a state of the call. `presentes`
 * reduces the list to the status of the patient and of the professional, using its previous result
 * as memory; `siguiente` compares two such results and gives the next state, or null to stay. Both
 * are called directly with small hand-made values, so no meeting is needed.
 */
import { EstadoMiembro, type Miembro } from '@shared/videoconsulta/reunion';
import { presentes, siguiente, type EstadoLlamada, type Presentes } from './estados';

const { inMeeting: dentro, noMeeting: fuera, inLobby: puerta } = EstadoMiembro;
const yo = (status: EstadoMiembro): Miembro => ({ isUser: true, isSelf: true, status });
const otro = (status: EstadoMiembro, isModerator = false): Miembro => ({ isUser: true, isModerator, status });
/**
 * A status left out is undefined, which means "not known" and differs from `fuera`. `toEqual`
 * treats an undefined property as a missing one.
 */
const par = (paciente?: EstadoMiembro, profesional?: EstadoMiembro): Presentes => ({ paciente, profesional });

describe('the patient and the professional', () => {
  it('are the two users: the room is a member too, but no user', () => {
    expect(presentes({ a: yo(dentro), b: otro(fuera) }, {})).toMatchObject(par(dentro, fuera));
    expect(presentes({ a: yo(fuera), sala: { status: dentro } }, {})).toEqual(par(fuera));
  });

  // With the patient alone in the list, the professional counts as `fuera`. Once `hija` is there
  // too and nobody has been moderator, the professional stays undefined, so a companion is not
  // mistaken for them.
  it('are in the list of some meetings only while they are there', () => {
    for (const status of [dentro, puerta]) expect(presentes({ a: yo(status) }, {})).toEqual(par(status, fuera));
    expect(presentes({ a: yo(dentro), hija: otro(dentro), sala: { status: dentro } }, {})).toEqual(par(dentro));
  });

  // The earlier result carries `moderatorId` 'b', and the later lists no longer flag a moderator.
  // When 'b' is missing from the list, the professional is `fuera`, although `hija` is still
  // inside.
  it('with three users, the professional is the moderator, even when they no longer are', () => {
    const antes = presentes({ a: yo(dentro), hija: otro(dentro), b: otro(dentro, true) }, {});
    expect(antes).toEqual({ ...par(dentro, dentro), moderatorId: 'b' });
    expect(presentes({ a: yo(dentro), hija: otro(dentro), b: otro(fuera) }, antes)).toMatchObject(par(dentro, fuera));
    expect(presentes({ a: yo(dentro), hija: otro(fuera), b: otro(dentro) }, antes)).toMatchObject(par(dentro, dentro));
    expect(presentes({ a: yo(dentro), hija: otro(dentro) }, antes)).toMatchObject(par(dentro, fuera));
    expect(presentes({ a: yo(dentro), b: otro(dentro) }, antes)).toMatchObject(par(dentro, dentro));
  });
});

describe('when somebody comes or goes', () => {
  // Each row holds the title, the current state, who was there before, who is there now, and the
  // expected state. The same people can lead to different results: a patient in the lobby with the
  // professional inside gives 'waiting' from 'ready', but null when already 'waiting'. Likewise, a
  // patient who is `fuera` has lost the connection only if they were inside before.
  const casos: [string, EstadoLlamada, Presentes, Presentes, EstadoLlamada | null][] = [
    ['the patient is in the lobby, and waits', 'ready', par(), par(puerta, fuera), 'waiting'],
    ['the patient is alone in the meeting, and waits', 'ready', par(), par(dentro, fuera), 'waiting'],
    ['two people came early, and the professional is still unknown', 'ready', par(), par(dentro), 'waiting'],
    ['the patient and the professional are both in the lobby', 'ready', par(), par(puerta, puerta), 'waiting'],
    ['the professional comes in', 'waiting', par(dentro, fuera), par(dentro, dentro), 'connected'],
    ['a repeated report changes nothing', 'connected', par(dentro, dentro), par(dentro, dentro), null],
    ['the professional leaves, and the consultation ends', 'connected', par(dentro, dentro), par(dentro, fuera), 'closed'],
    ['the patient loses the connection', 'connected', par(dentro, dentro), par(fuera, dentro), 'disconnected'],
    ['the professional leaves for a moment while the patient joins', 'ready', par(fuera, dentro), par(fuera, fuera), null],
    ['a patient who waits alone loses the connection', 'waiting', par(dentro, fuera), par(fuera, fuera), 'disconnected'],
    ['the same, in a meeting that lists nobody else', 'waiting', par(dentro, fuera), par(fuera), 'disconnected'],
    ['a patient who is still joining such a meeting is not in it yet', 'ready', par(), par(fuera), null],
    ['the professional comes in while the patient joins', 'ready', par(), par(fuera, dentro), null],
    ['the patient is still in the lobby, and the professional in the meeting', 'waiting', par(puerta, fuera), par(puerta, dentro), null],
    ['the patient joins, and gets to the lobby while the professional is in the meeting', 'ready', par(), par(puerta, dentro), 'waiting'],
    ['the patient is sent back to the lobby', 'connected', par(dentro, dentro), par(puerta, dentro), 'waiting'],
    ['a professional in an unknown state changes nothing', 'waiting', par(dentro, fuera), par(dentro, undefined), null],
  ];
  // `toBe` is strict, so "no change" has to be null and not undefined.
  it.each(casos)('%s', (_, estado, antes, ahora, esperado) => expect(siguiente(estado, antes, ahora)).toBe(esperado));
});
