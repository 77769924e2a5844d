import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { html } from 'hono/html'
import type { CardManifest, CardModel } from '~/data/cards/card'
import type { ContentMetadata } from '~/data/library/content'
import { CardEnums } from '~/platform/enums/card-enums'
import { Refusal } from '../core/refusal'

/**
 * The folders beside this file that make the package of each type of template. What isn't in the first lies in the next:
 * cards for rooms have one page.
 */
const folders: Record<string, string[]> = {
  'orvanti.card.menu': ['chalk-board'],
  'orvanti.card.news': ['house-news'],
  'orvanti.card.room': ['room', 'rooms-today'],
  'orvanti.card.schedule.board': ['rooms-today'],
}

const types: Record<string, string> = {
  css: 'text/css',
  html: 'text/html; charset=utf-8',
  js: 'text/javascript',
  json: 'application/json',
}

/** Sends a file of the package that cards of this type begin as. Their pages may speak to the client, and run. */
export async function sendPackageFile(type: string | undefined, name: string): Promise<Response> {
  const file = await readPackageFile(type, name)
  return new Response(file, { headers: { 'Content-Type': types[name.split('.').at(-1) ?? ''] ?? '' } })
}

async function readPackageFile(type = '', name: string): Promise<string> {
  if (!/^[\w-]+\.(css|html|js|json)$/.test(name)) throw new Refusal(404)
  for (const folder of [...(folders[type] ?? ['notice']), 'shared']) {
    const file = await readFile(join(import.meta.dirname, folder, name), 'utf8').catch(() => undefined)
    if (file !== undefined) return file
  }
  throw new Refusal(404)
}

interface StoredCard {
  name: string
  templateType?: string
  model?: CardModel
  picture?: unknown
}

/** What a card shows. One that nobody has edited yet shows its name and its picture. */
export async function modelOf({ name, templateType, model, picture }: StoredCard): Promise<CardModel> {
  if (model) return model
  const begun: CardModel = JSON.parse(await readPackageFile(templateType, 'model.json'))
  const headline = { text: name, html: String(html`<p>${name}</p>`) }
  const inputs = begun.inputs.map((input) => (input.name === 'headline' ? { ...input, value: headline } : input))
  if (!picture) return { ...begun, inputs }
  // Such a picture has the words in it.
  const isSlide = typeof picture === 'string' && picture.startsWith('slides/')
  const drawing = { bgFile: { path: cardPicture }, bgImage: cardPicture }
  return {
    ...begun,
    inputs: [
      ...inputs.filter((input) => input.name !== 'layout'),
      { name: 'background', type: 'background', value: drawing },
      { name: 'layout', type: 'dropdown', value: isSlide ? 'picture' : 'beside' },
    ],
  }
}

/** Its name in the card's package. */
export const cardPicture = 'picture.svg'

/** What the library writes down about a card when it stores one. */
export async function metadataOf(templateType: string | undefined): Promise<ContentMetadata[]> {
  const manifest: CardManifest = JSON.parse(await readPackageFile(templateType, 'manifest.json'))
  return CardEnums.ManifestMetadata.flatMap(([field, key]) => {
    const value = manifest[field]
    return value ? [{ key, value: typeof value === 'string' ? value : JSON.stringify(value) }] : []
  })
}
