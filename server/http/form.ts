import type { Upload } from '../world/world';

/** The fields and files of an upload, read by Node's own parser. Of the files, only what tests look at is kept. */
export async function readForm(body: Uint8Array, type: string): Promise<Upload> {
  const form = await new Response(body as BodyInit, { headers: { 'Content-Type': type } }).formData();
  const upload: Upload = { fields: {}, files: [], order: [] };
  form.forEach((value, name) => {
    upload.order.push(name);
    if (typeof value === 'string') upload.fields[name] = value;
    else upload.files.push({ field: name, name: value.name, type: value.type, size: value.size });
  });
  return upload;
}
