import { libraryService } from './library-service'

/** The tags of the library that fit what is typed. None when they don't load, since people can still write their own. */
export async function findContentTags(keywords: string): Promise<string[]> {
  try {
    const { items } = await libraryService.getAllContentTags(undefined, undefined, { limit: 20, keywords })
    return items.map(({ value }) => value)
  } catch (failure) {
    console.error('The tags of the library did not load', failure)
    return []
  }
}
