import type { Content } from './content'

/** Of these drawings there are photos, too, which people can make smaller, brighter or grey. */
const motifs = ['bicycle', 'coffee', 'harbour', 'lake', 'lounge', 'market', 'terrace', 'workshop']

/** The photo in place of a drawing, if there is one. */
export function photoInstead(picture: string): Partial<Content> {
  const motif = picture.replace(/\.svg$/, '')
  if (!motifs.includes(motif)) return {}
  return { fileName: `${motif}.jpg`, storedFile: `${motif}-photo.jpg`, width: 1200, height: 800 }
}
