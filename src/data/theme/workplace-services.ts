import type { Content } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import { sessionService } from '~/platform/session/session-service'
import { themeService } from './theme-service'

/** Contents of the library that an account wants its people to have at hand, in its own order. */
export const workplaceServices = {
  /** Without those that are gone or not for this person. */
  async read(): Promise<Content[]> {
    const ids = await readIds()
    const contents = await Promise.all(ids.map((id) => libraryService.getContent(id).catch(() => null)))
    return contents.filter((content) => content !== null)
  },

  add: (added: readonly string[]) => change((ids) => [...new Set([...ids, ...added])]),
  remove: (id: string) => change((ids) => ids.filter((one) => one !== id)),

  /** Past another one. Those between them that people don't see make no difference. */
  movePast: (id: string, neighbourId: string) =>
    change((ids) => {
      const [from, to] = [ids.indexOf(id), ids.indexOf(neighbourId)]
      return from < 0 || to < 0 ? ids : ids.toSpliced(from, 1).toSpliced(to, 0, id)
    }),
}

const property = 'workplace.services'

/** Somebody else may have changed the list since it was shown, so only this one change goes in. */
async function change(apply: (ids: string[]) => string[]): Promise<void> {
  const ids = apply(await readIds())
  await themeService.updateAccountProperties(accountId(), [{ key: property, value: ids }])
}

async function readIds(): Promise<string[]> {
  const { items } = await themeService.getAccountProperties(accountId())
  const ids = items[property]
  return Array.isArray(ids) ? ids.map(String) : []
}

const accountId = () => sessionService.getUserSession().currentAccountId ?? ''
