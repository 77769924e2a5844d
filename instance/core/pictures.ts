import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Person } from '../organisation/person'
import { tablesIn, type Data } from './data'
import { Refusal } from './refusal'
import type { OpenCall } from './service'
import type { Stored } from './table'

/** The address of a record's picture, as records carry it; null when it has none, so that clients draw a stand-in. */
export function pictureOf(
  { id, picture, photo, updatedAt = '' }: Pick<Stored, 'id' | 'picture'> & Partial<Pick<Person, 'photo' | 'updatedAt'>>,
  { origin }: Pick<OpenCall, 'origin'>,
  profile = 'image-thumb',
) {
  if (!picture && !photo) return null
  const url = `${origin}/app/imagepreview.axd?mid=${id}&profileName=${profile}`
  // People change theirs, and browsers keep what they have seen at an address.
  return { url: photo ? `${url}&time=${Date.parse(updatedAt)}` : url }
}

/** Draws the picture of any record. Drawings fit every size, so all profiles get the same. */
export async function drawPicture(id: string | undefined, data: Data): Promise<Response> {
  const records = [data.account, data.newAccount, ...tablesIn(data).map((table) => table.find(id))]
  const known = records.filter((record) => record?.id === id)
  if (known.length === 0) throw new Refusal(404)

  const photo = data.people.find(id)?.photo
  if (photo) return answerFile(photo.content, photo.type)
  const file = data.contents.find(id)?.file
  if (file instanceof Blob && file.type.startsWith('image/')) return answerFile(file, file.type)
  const picture = known.find((record) => record?.picture)?.picture
  // Clients ask by id alone, and draw a stand-in. Browsers would log a 404 as a fault.
  if (!picture) return new Response(null, { status: 204 })
  if (!/^([\w-]+\/)?[\w-]+\.svg$/.test(picture)) throw new Refusal(404)
  const drawing = await readFile(join(import.meta.dirname, '../pictures', picture))
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' } })
}

/** People have sent it, so nothing in it may run. */
const answerFile = (content: Blob | Uint8Array<ArrayBuffer>, type: string) =>
  new Response(content, { headers: { 'Content-Type': type, 'Content-Security-Policy': 'sandbox' } })
