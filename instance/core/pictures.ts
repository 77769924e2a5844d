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
  const picture = [data.account, data.newAccount, ...tablesIn(data).map((table) => table.find(id))].find(
    (record) => record?.id === id && record?.picture,
  )?.picture
  if (!picture || !/^([\w-]+\/)?[\w-]+\.svg$/.test(picture)) throw new Refusal(404)
  const drawing = await readFile(join(import.meta.dirname, '../pictures', picture))
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' } })
}
