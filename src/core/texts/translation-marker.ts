/** Marks a Spanish text that the app shows. The text is the key of its Basque translation. */
export const translationMarker = (text: string): string => text;
