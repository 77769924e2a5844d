import { observable, runInAction, toJS } from 'mobx'
import { byField, byItem, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { forEachFew } from '~/platform/promises'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'

/** As a server keeps it: with its name in English, and in other languages. */
export interface StoredCategory {
  id: string
  name: string
  variations: { languageKey: string; name?: string }[]
}

/** Where the categories lie. */
export interface CategoryService {
  getCategories(criteria?: Criteria): Task<ListPage<StoredCategory>>
  createCategory(category: Omit<StoredCategory, 'id'>): PromiseLike<StoredCategory>
  patchCategory(category: StoredCategory): PromiseLike<unknown>
  deleteCategory(id: string): PromiseLike<unknown>
}

/** A category while people edit it: its names by language, English among them. */
export interface EditedCategory {
  id: string
  names: Record<string, string>
}

export const readCategories = async ({ getCategories }: CategoryService): Promise<StoredCategory[]> =>
  (await serviceUtils.getAllItemsPaged(getCategories, { limit: 100, sortBy: 'name' })).items

export type CategoryEditor = ReturnType<typeof createCategoryEditor>

/** What people make of the categories. Whatever they add is there at once; all else once they save. */
export function createCategoryEditor(loaded: readonly StoredCategory[], service: CategoryService) {
  const stored = new Map(loaded.map((category) => [category.id, category]))
  const added = new Set<string>()
  const categories = observable(loaded.map(toEdited))

  const isChanged = ({ id, names }: EditedCategory) => {
    const before = stored.get(id)
    return before !== undefined && !isDeepEqual(withoutEmpty(names), withoutEmpty(toEdited(before).names))
  }
  return {
    categories,
    get isChanged() {
      return categories.length < stored.size || categories.some(isChanged)
    },
    get isComplete() {
      return categories.every(({ names }) => names.en?.trim())
    },

    async add(name: string): Promise<void> {
      const { id } = await service.createCategory({ name, variations: [] })
      const category = { id, name, variations: [] }
      stored.set(id, category)
      added.add(id)
      runInAction(() => categories.unshift(toEdited(category)))
    },
    remove: ({ id }: EditedCategory): void =>
      runInAction(() => void categories.replace(categories.filter((category) => category.id !== id))),
    rename: (id: string, language: string, name: string): void =>
      runInAction(() => {
        const category = categories.find((one) => one.id === id)
        if (category) category.names[language.toLowerCase()] = name
      }),

    /**
     * Answers the names of those that couldn’t be saved. What others have changed meanwhile stays, and what went through
     * is not sent again.
     */
    async save(): Promise<{ name: string; reason: unknown }[]> {
      const current = new Map((await readCategories(service)).map((category) => [category.id, category]))
      const failures: { name: string; reason: unknown }[] = []
      const attempt = async (name: string, change: PromiseLike<unknown>) => {
        try {
          await change
        } catch (reason) {
          failures.push({ name, reason })
        }
      }
      const shown = toJS(categories)
      const removed = [...stored.values()].filter(({ id }) => !shown.some((category) => category.id === id))
      await forEachFew(
        removed.filter(({ id }) => current.has(id)),
        ({ id, name }) => attempt(name, service.deleteCategory(id)),
      )
      const changes = shown.flatMap((category) => {
        const [before, theirs] = [stored.get(category.id), current.get(category.id)]
        if (!before || !theirs || !(isChanged(category) || added.has(category.id))) return []
        const change = { before, after: toStored(category, before) }
        const joined = repeatChange(theirs, change, byField({ variations: byItem(({ languageKey }) => languageKey) }))
        return isDeepEqual(joined, theirs) ? [] : [joined]
      })
      await forEachFew(changes, (category) => attempt(category.name, service.patchCategory(category)))
      return failures
    },
  }
}

function toEdited({ id, name, variations }: StoredCategory): EditedCategory {
  const names = Object.fromEntries(
    variations.map((variation) => [variation.languageKey.toLowerCase(), variation.name ?? '']),
  )
  return { id, names: { ...names, en: name } }
}

/** Languages keep the keys under which they are stored. */
const toStored = ({ id, names }: EditedCategory, { variations }: StoredCategory): StoredCategory => ({
  id,
  name: names.en?.trim() ?? '',
  variations: Object.entries(withoutEmpty(names)).map(([language, name]) => ({
    languageKey: variations.find(({ languageKey }) => languageKey.toLowerCase() === language)?.languageKey ?? language,
    name,
  })),
})

const withoutEmpty = (names: Readonly<Record<string, string>>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(names).flatMap(([language, name]) => (name.trim() ? [[language, name.trim()]] : [])),
  )
