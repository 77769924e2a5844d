import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { tablesIn, type Data } from './data'
import { Refusal } from './refusal'
import type { OpenCall } from './service'
import type { Stored } from './table'
import { answerFile } from './uploads'

/** The address of a record's picture, as records carry it; null when it has none, so that clients draw a stand-in. */
export function pictureOf(
  { id, picture, updatedAt = '' }: Pick<Stored, 'id' | 'picture'> & Partial<Pick<Stored, 'updatedAt'>>,
  { origin }: Pick<OpenCall, 'origin'>,
  profile = 'image-thumb',
) {
  if (!picture) return null
  const url = `${origin}/app/imagepreview.axd?mid=${id}&profileName=${profile}`
  // People change what they have sent, and browsers keep what they have seen at an address.
  return { url: typeof picture === 'string' ? url : `${url}&time=${Date.parse(updatedAt)}` }
}

/** Draws the picture of any record. Drawings fit every size, so all profiles get the same. */
export async function drawPicture(id: string | undefined, data: Data): Promise<Response> {
  const known = tablesIn(data).flatMap((table) => table.find(id) ?? [])
  if (known.length === 0) throw new Refusal(404)

  const picture = known.find((record) => record.picture)?.picture
  // Clients ask by id alone, and draw a stand-in. Browsers would log a 404 as a fault.
  return picture ? answerPicture(picture) : new Response(null, { status: 204 })
}

export async function answerPicture(picture: NonNullable<Stored['picture']>): Promise<Response> {
  if (typeof picture !== 'string') return answerFile(picture)
  if (!/^([\w-]+\/)?[\w-]+\.svg$/.test(picture)) throw new Refusal(404)
  const drawing = await readFile(join(import.meta.dirname, '../pictures', picture))
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' } })
}
