/*
 * Gives the sample pages their picture and video addresses. A name is looked up in one private
 * table and its id becomes a high-quality preview address, while the sample video has a fixed
 * address of its own.
 */
import { contentUrl, getContentPreviewUrl } from '~/platform/requests/media-addresses'

/** Pictures of people and places in the demo organisation, whose ids never change. */
export const pictureOf = (name: keyof typeof ids): string | undefined => getContentPreviewUrl(ids[name], 'High')

/**
 * The keys are also the names that pictureOf accepts, so renaming one breaks its callers at
 * compile time.
 */
const ids = {
  'Maya Okafor': 'eb6abf5a-7c41-4f12-849f-bb172fa1ab1b',
  'Jonas Lindqvist': '881f150d-0633-42bb-8777-3c61fb451653',
  'Hannah Vogt': '9f4e071c-f5f9-4343-8f8d-606f660cdb80',
  'Aylin Demir': 'eddf15fb-31f4-467a-86ba-46e6179792ac',
  'Kofi Mensah': '7d0bb097-0d13-446e-81d0-2c1ca12d2868',
  'Priya Raman': '83378cfa-34d6-477d-8c7b-957e4a2d0eff',
  'Tomás Ferreira': '013fa990-644d-4f9d-8d9b-0908958ca15f',
  'Ingrid Solberg': '0f93ed94-33ff-421e-8da7-b79e6e42ef46',
  Terrace: 'd2185145-b0cb-4796-841b-d338edf55cff',
  'Harbour House': 'd487130f-f0c7-4613-8c64-7e4d605160bc',
  'Mill Yard': 'b4601b70-3558-4cf3-86cd-b138c28dfcb9',
  'Old Town': '68a6cdb8-52a9-4150-8ab5-ccbd2d3bf717',
  Porto: '29354174-9b3c-4686-8585-7f6c2ab149eb',
}

export const sampleFilm = (): string => contentUrl('posts', '1c63f25b-f190-40b4-800c-3025ed3440cd', 'kiln-opening.webm')
