import type { UrlMetadata } from '~/data/app-links/app-link'

/** Pages elsewhere that can be made an app. What lies beside them can't be read. */
export const webPages: Readonly<Record<string, Pick<UrlMetadata, 'title' | 'description' | 'isEmbeddable'>>> = {
  ferry: { title: 'Ferry timetable', description: 'When the last boat leaves.', isEmbeddable: true },
  bank: { title: 'Potters’ bank', description: 'It shows itself in no other page.', isEmbeddable: false },
}

const place = '/demo/outside-service/pages/'

/** What an address says about itself, if it leads there. */
export function findWebPage(url: string): UrlMetadata | undefined {
  const path = URL.canParse(url) ? new URL(url).pathname : ''
  if (!path.startsWith(place)) return undefined
  const page = webPages[path.slice(place.length)]
  if (!page) return { title: '', description: '', iconUrl: '', isValid: false, isEmbeddable: false }
  return { ...page, iconUrl: '', isValid: true }
}
