import { type EditorState, Plugin, PluginKey } from 'prosemirror-state'
import { Decoration, DecorationSet } from 'prosemirror-view'
import { trackedWords } from './editor.css'

export interface TextRange {
  from: number
  to: number
}

type Ranges = Readonly<Record<string, TextRange | undefined>>

/**
 * Remembers words under a name while people type on around them: those that the AI is writing anew, or the place of a picture
 * that is still going up. They are marked on the screen. Without a range, the name is free again.
 */
export const trackRange = (state: EditorState, name: string, range: TextRange | undefined): EditorState =>
  state.apply(state.tr.setMeta(key, { [name]: range }))

/** Where they stand now. When they were deleted, both ends are at the place where they were. */
export const findTrackedRange = (state: EditorState, name: string): TextRange | undefined => key.getState(state)?.[name]

const key = new PluginKey<Ranges>('trackedRanges')

export const trackRanges = () =>
  new Plugin<Ranges>({
    key,
    state: {
      init: () => ({}),
      apply(change, ranges) {
        const set = { ...ranges, ...(change.getMeta(key) as Ranges | undefined) }
        const moved = Object.entries(set).flatMap(([name, range]) => {
          if (!range) return []
          const from = change.mapping.map(range.from, 1)
          return [[name, { from, to: Math.max(from, change.mapping.map(range.to, -1)) }]]
        })
        return Object.fromEntries(moved)
      },
    },
    props: {
      decorations(state) {
        const ranges = Object.values(key.getState(state) ?? {}).filter((range) => range && range.to > range.from)
        if (ranges.length === 0) return null
        const words = ranges.map((range) =>
          Decoration.inline(range?.from ?? 0, range?.to ?? 0, { class: trackedWords }),
        )
        return DecorationSet.create(state.doc, words)
      },
    },
  })
