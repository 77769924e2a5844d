import type { Node as TextNode } from 'prosemirror-model'
import type { EditorState } from 'prosemirror-state'
import { type KeyboardEvent, type ReactNode, type Ref, createContext, use, useRef } from 'react'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { RichText } from '../../blocks'
import { ViewerContext } from '../../viewer-context'
import { undoEditorState } from '../block-commands'
import type { EditorHandle } from '../editor'
import { useEditor } from '../editor-context'
import type { BlockControls } from '../editor-plugin'
import { LiteEditor } from '../lite-editor'
import { contentOf } from '../stored-text'

/** What texts within a text have from the one around them. */
interface TextAround {
  toolbarPlace: HTMLElement | null
  /** For mentions and tags. */
  suggestions?: ReactNode
  /** Puts files where its caret is. */
  takeFiles?(files: readonly File[]): void
}

export const TextAroundContext = createContext<TextAround>({ toolbarPlace: null })

interface Props {
  content?: RichTextContent
  ariaLabel: string
  placeholder?: string
  /** Gets the text with each letter. */
  onWrite(content: RichTextContent): void
  /** It can't hold pictures or files that somebody pastes or drops. */
  onFiles(files: File[]): void
  ref?: Ref<EditorHandle>
}

/** A text within the text, such as a cell. */
export function NestedEditor({ content = noContent, onWrite, ...props }: Props) {
  const { toolbarPlace, suggestions } = use(TextAroundContext)
  const viewer = use(ViewerContext)
  const around = useEditor()
  const heard = useRef<TextNode>(undefined)
  const hear = (state: EditorState) => {
    if (state.doc === heard.current) return
    heard.current = state.doc
    const next = contentOf(state)
    if (next !== content) onWrite(next)
  }
  const undoAround = (event: KeyboardEvent) => {
    const isUndo = event.key === 'z' && (event.ctrlKey || event.metaKey) && !event.shiftKey
    if (!isUndo || event.defaultPrevented) return
    // There is nothing more to take back in here.
    event.preventDefault()
    const earlier = undoEditorState(around.getEditorState())
    if (earlier) around.setEditorState(earlier)
  }
  return (
    <div onKeyDown={undoAround}>
      <LiteEditor
        {...props}
        content={content}
        viewer={viewer}
        onChange={hear}
        toolbarPlace={toolbarPlace}
        isInner
        hasMentions={suggestions !== undefined && 'rarely'}
      >
        {suggestions}
      </LiteEditor>
    </div>
  )
}

/** The same text while nobody writes in it. Its links are only words, or the keyboard would stop at each. */
export const IdleText = ({ content = noContent }: Pick<Props, 'content'>) => (
  <ViewerContext value={onlyWords}>
    <RichText content={content} />
  </ViewerContext>
)

const onlyWords = { disableLinks: true }

/** Puts files below the object in which the text for them stands. */
export function useFilesBelow({ setFocusToBlock }: BlockControls) {
  const { takeFiles } = use(TextAroundContext)
  return (files: File[]) => {
    setFocusToBlock()
    takeFiles?.(files)
  }
}

const noContent: RichTextContent = {}
