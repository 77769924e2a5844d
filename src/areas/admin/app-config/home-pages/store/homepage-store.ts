import { observable, runInAction, toJS } from 'mobx'
import type { Homepage } from '~/data/theme/homepage'
import { countChanges } from '~/parts/editing/draft'
import { createTranslationMemory } from '~/parts/translations/translatable-text'
import { change, deepCopy } from '~/platform/records'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { askWhoseStays } from './ask-whose-stays'
import { type EditedHomepage, type EditedWidget, startEditing, toSavedParts } from './edited-homepage'
import { joinPages } from './join-pages'
import { listTexts } from './page-texts'
import { saveHomepage } from './save-homepage'

export type HomepageStore = ReturnType<typeof createHomepageStore>

/**
 * A home page while somebody edits it. All sections change `page` in place, `change(store.page.menu, { … })`, and the preview
 * draws it. It is another record after each save and undo: keep the ids of widgets, and never a widget.
 */
export function createHomepageStore(homepage: Homepage) {
  const first = startEditing(homepage)
  const state = observable(
    {
      /** As it was read, or saved last. */
      saved: first,
      page: editable(first),
      /** In which all texts are written. */
      language: 'en',
      selectedId: undefined as string | undefined,
      /** Where people are in the list of widgets, and go back to. */
      place: {} as PlaceInList,
      isSaving: false,

      get countedBefore() {
        return toCounted(this.saved)
      },
      get changes(): number {
        return countChanges(this.countedBefore, toCounted(toJS(this.page)))
      },
      get selectedWidget(): EditedWidget | undefined {
        return this.page.layout.widgets.find(({ id }) => id === this.selectedId)
      },
    },
    {},
    { deep: false },
  )

  const translations = createTranslationMemory()
  return {
    /** As it was when somebody began. */
    opened: first,
    translations,
    get page() {
      return state.page
    },
    get saved() {
      return state.saved
    },
    get language() {
      return state.language
    },
    /** The widget whose form is open. */
    get selectedWidget() {
      return state.selectedWidget
    },
    /** How many things differ from what is saved. What is changed back counts no more. */
    get changes() {
      return state.changes
    },
    get place() {
      return state.place
    },
    get isSaving() {
      return state.isSaving
    },

    write(language: string): void {
      const left = state.language
      // From now on people may change the English words beside what they have written.
      if (left !== 'en') [first, state.page].forEach((page) => translations.note(listTexts(page), [left]))
      change(state, { language })
    },
    select(selectedId: string | undefined): void {
      // Somebody may have moved it meanwhile.
      const id = selectedId ?? state.selectedId
      const widget = state.page.layout.widgets.find((one) => one.id === id)
      change(state, { selectedId, place: widget ? { column: widget.columnIndex, widgetId: id } : state.place })
    },
    showColumn: (column: number) => change(state, { place: { column } }),
    undo: () => change(state, { page: editable(state.saved) }),

    /** Answers whether it worked. What people type meanwhile stays, and so does everything when it fails. */
    async save(): Promise<boolean> {
      if (state.isSaving) return false
      change(state, { isSaving: true })
      const sent = toJS(state.page)
      try {
        const answer = await saveHomepage({ before: state.saved, after: sent }, askWhoseStays)
        if (!answer) return false
        const saved = startEditing(answer, { before: sent, after: sent })
        const typed = toJS(state.page)
        runInAction(() => {
          state.page = editable(joinPages(saved, { before: sent, after: typed }))
          state.saved = saved
        })
        return true
      } catch (failure) {
        tellFailure(failure)
        return false
      } finally {
        change(state, { isSaving: false })
      }
    },
  }
}

interface PlaceInList {
  column?: number
  /** The one whose form was open last. */
  widgetId?: string
}

const editable = (page: EditedHomepage): EditedHomepage => observable(deepCopy(page))

function toCounted(page: EditedHomepage) {
  const { layout, ...parts } = toSavedParts(page)
  return { ...parts, ...layout }
}
