/*
 * Replaces a captcha service with two halves that work together. The script draws a checkbox,
 * fetches an answer when it is ticked and hands that to the page through `answered`, or an empty
 * string when it is unticked. `Captcha` makes the answers and remembers each one until it is
 * redeemed.
 */
import { randomBytes } from 'node:crypto';

/** The stand-in's answers. The patient gets one by ticking the box, and it works once. */
export class Captcha {
  private readonly answers = new Set<string>();

  answer(): string {
    const token = randomBytes(12).toString('hex');
    this.answers.add(token);
    return token;
  }

  /**
   * `Set.delete` checks and removes in one step: true for an answer still waiting, false for an
   * unknown or repeated one.
   */
  redeem = (token: unknown) => this.answers.delete(String(token));
}

/** The widget's script, as the captcha service serves it. */
export const captchaScript = `(() => {
  const address = new URL('captcha-answer', document.currentScript.src).href;
  const texts = { es: 'No soy un robot', eu: 'Ez naiz robota' };
  const style = 'display:flex;gap:.875rem;align-items:center;max-width:20rem;padding:1rem 1.125rem;border:1px solid #768a97;border-radius:.5rem;background:#f4f7fa;font-weight:600;cursor:pointer';
  window.captcha = {
    render(place, { siteKey, language, answered }) {
      const box = Object.assign(document.createElement('input'), { type: 'checkbox', className: 'form-check-input m-0' });
      const label = document.createElement('label');
      label.style.cssText = style;
      label.append(box, texts[language]);
      place.append(label);
      box.onchange = async () => {
        if (!box.checked) return answered('');
        const reply = await fetch(address + '?key=' + siteKey).catch(() => null);
        if (reply && reply.ok) answered(await reply.text());
        else box.checked = false;
      };
    },
  };
})();`;
