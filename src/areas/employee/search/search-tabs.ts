import { typesOfTabs } from '~/data/search/search-tabs'
import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import { allTab, documentsTab, translateTabs } from './search-tab-labels'

export interface SearchTab {
  name: string
  label: string
  /** Without any, all kinds. */
  types: GlobalSearchType[]
}

/** The kinds that people can look through one by one. Some tabs hold several: films and polls are posts. */
export const listSearchTabs = (names: readonly string[], hasDocuments: boolean): SearchTab[] =>
  [allTab, ...names, ...(hasDocuments ? [documentsTab] : [])].flatMap((name) => {
    const label = translateTabs(name)
    const types = typesOf(name)
    return label && (types.length > 0 || name === allTab) ? { name, label, types } : []
  })

function typesOf(name: string): GlobalSearchType[] {
  if (name === allTab) return []
  if (name === documentsTab) return [GlobalSearchType.sharePointDocument]
  return typesOfTabs([name]).filter((type) => type !== GlobalSearchType.sharePointDocument)
}

/** A link may name one kind of several that a tab holds. */
export const findTab = (tabs: readonly SearchTab[], types: readonly GlobalSearchType[] = []): SearchTab | undefined =>
  tabs.find((tab) => types.length > 0 && types.every((type) => tab.types.includes(type))) ?? tabs[0]
