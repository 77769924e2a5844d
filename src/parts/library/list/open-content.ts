import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'

/** In the editor, which can go on to the contents beside it. */
export function openContent(content: Content, getContents: () => readonly Content[]): void {
  const beside = (id: string, step: number) => {
    const contents = getContents()
    const index = contents.findIndex((one) => one.id === id)
    return index < 0 ? undefined : contents[index + step]
  }
  const options = { getNext: (id: string) => beside(id, 1), getPrevious: (id: string) => beside(id, -1) }
  void clmLibraryService.openContentEditor({ content, options })
}
