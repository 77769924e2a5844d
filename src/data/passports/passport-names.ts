import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'

type List = (criteria: Criteria) => PromiseLike<ListPage<{ id: string; name: string }>>

/** What a passport is called until somebody names it: "SharePoint", or with the first free number, "SharePoint 2". */
export async function generateNewPassportName(displayName = '', list: List, ownId?: string): Promise<string> {
  const { items } = await list({ start: 0, limit: 500, keywords: displayName || undefined })
  const taken = new Set(items.filter(({ id }) => id !== ownId).map(({ name }) => name.toLowerCase()))
  const isFree = (name: string) => !taken.has(name.toLowerCase())
  if (displayName && isFree(displayName)) return displayName
  for (let number = displayName ? 2 : 1; ; number++) {
    const name = `${displayName} ${number}`.trim()
    if (isFree(name)) return name
  }
}
