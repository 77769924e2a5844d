import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { tablesIn, type Data } from './data'
import { Refusal } from './refusal'
import type { OpenCall } from './service'
import type { Stored } from './table'

/** The address of a record's picture, as records carry it; null when it has none, so that clients draw a stand-in. */
export const pictureOf = (
  { id, picture }: Pick<Stored, 'id' | 'picture'>,
  { origin }: Pick<OpenCall, 'origin'>,
  profile = 'image-thumb',
) => (picture ? { url: `${origin}/app/imagepreview.axd?mid=${id}&profileName=${profile}` } : null)

/** Draws the picture of any record. Drawings fit every size, so all profiles get the same. */
export async function drawPicture(id: string | undefined, data: Data): Promise<Response> {
  const records = [data.account, data.newAccount, ...tablesIn(data).map((table) => table.find(id))]
  const known = records.filter((record) => record?.id === id)
  if (known.length === 0) throw new Refusal(404)

  const file = data.contents.find(id)?.file
  if (file instanceof Blob && file.type.startsWith('image/')) {
    return new Response(file, { headers: { 'Content-Type': file.type, 'Content-Security-Policy': 'sandbox' } })
  }
  const picture = known.find((record) => record?.picture)?.picture
  // Clients ask by id alone, and draw a stand-in. Browsers would log a 404 as a fault.
  if (!picture) return new Response(null, { status: 204 })
  if (!/^([\w-]+\/)?[\w-]+\.svg$/.test(picture)) throw new Refusal(404)
  const drawing = await readFile(join(import.meta.dirname, '../pictures', picture))
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' } })
}
