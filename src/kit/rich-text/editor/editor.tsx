import { type EditorState, Selection } from 'prosemirror-state'
import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useInsertionEffect,
  useImperativeHandle,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { ViewerContext, type ViewerParts } from '../viewer-context'
import { viewer as viewerStyle } from '../viewer.css'
import { AtomicBlocks } from './blocks/atomic-blocks'
import { moveToEnd } from './block-commands'
import { EditorContext } from './editor-context'
import { type EditorHost, createEditorHost } from './editor-host'
import type { EditorPlugin } from './editor-plugin'
import * as styles from './editor.css'
import { blockOf, blockType } from './schema'

export interface EditorHandle {
  /** The caret is where it was, and the first time at the end; or where somebody has tapped. */
  focus(point?: { left: number; top: number }): void
  getEditorState(): EditorState
  setEditorState(state: EditorState): void
  /** Takes another text. Nobody can undo that. */
  setContent(content: string | RichTextContent): void
}

export interface TextEditorProps {
  /** What to begin with: a stored text or its JSON, HTML, or plain words. Later ones go through `setContent`. */
  content?: string | RichTextContent
  /** Hears of every new state, also when only the caret moved. `contentOf(state)` is what to save. */
  onChange?(state: EditorState): void
  placeholder?: string
  /** One of these names the text for screen readers. */
  ariaLabel?: string
  ariaLabelledBy?: string
  ariaDescribedBy?: string
  id?: string
  isInvalid?: boolean
  disabled?: boolean
  size?: 'small' | 'large'
  className?: string
  /** What the stored objects of a text need from those who know the organisation. */
  viewer?: ViewerParts
  /** Stands before the text and knows its editor: a toolbar, a list of suggestions. */
  children?: ReactNode
  ref?: Ref<EditorHandle>
}

/**
 * To write formatted text, with the plugins that it is given. Make them once for each editor. Most places want a `LiteEditor`
 * or a `FullEditor`, which bring theirs. Texts to read are for the `RichTextViewer`.
 */
export function Editor({ plugins, viewer, ...props }: TextEditorProps & { plugins: readonly EditorPlugin[] }) {
  const [host] = useState(() => createEditorHost(props.content, plugins, viewer))
  // Before any effect of what stands in it.
  useInsertionEffect(() => host.initialize(), [host])
  return (
    <EditorContext value={host}>
      <ViewerContext value={viewer ?? nothing}>
        {props.children}
        <WrittenText {...props} host={host} />
        <AtomicBlocks host={host} />
      </ViewerContext>
    </EditorContext>
  )
}

const nothing: ViewerParts = {}

function WrittenText({ host, onChange, placeholder, size = 'small', className = '', ref, ...names }: WrittenTextProps) {
  const place = useRef<HTMLDivElement>(null)
  const wasFocused = useRef(false)
  const { access } = host
  useImperativeHandle(ref, () => ({
    focus(point) {
      const state = access.getEditorState()
      const place = point && access.getEditorRef()?.posAtCoords(point)
      if (place) {
        access.setEditorState(state.apply(state.tr.setSelection(Selection.near(state.doc.resolve(place.pos)))))
      } else if (!wasFocused.current) access.setEditorState(moveToEnd(state))
      access.getEditorRef()?.focus()
    },
    getEditorState: access.getEditorState,
    setEditorState: access.setEditorState,
    setContent: host.setContent,
  }))
  useEffect(() => (place.current ? host.mount(place.current) : undefined), [host])

  const tell = useEffectEvent(() => onChange?.(access.getEditorState()))
  useEffect(() => host.subscribe(tell), [host])

  const attributes = JSON.stringify(describe(names, placeholder))
  const isEditable = !names.disabled
  useEffect(() => {
    access.getEditorRef()?.setProps({ attributes: JSON.parse(attributes) })
    access.setReadOnly(!isEditable)
  }, [access, attributes, isEditable])

  const isBlank = useSyncExternalStore(host.subscribe, () => isBlankText(access.getEditorState()))
  return (
    <div
      ref={place}
      className={`${styles.place} ${styles.sizes[size]} ${className}`}
      onFocus={() => void (wasFocused.current = true)}
      data-placeholder={isBlank ? placeholder : undefined}
    />
  )
}

type WrittenTextProps = Omit<TextEditorProps, 'content' | 'viewer' | 'children'> & { host: EditorHost }

/** An empty item of a list already shows its bullet where the placeholder would stand. */
function isBlankText({ doc }: EditorState): boolean {
  const [first] = doc.children
  return doc.childCount === 1 && first?.type === blockType && !first.content.size && blockOf(first).type === 'unstyled'
}

/** For the element that ProseMirror makes. */
function describe(
  { id, isInvalid, ariaLabel, ariaLabelledBy, ariaDescribedBy, disabled }: Names,
  placeholder?: string,
) {
  const given = {
    id,
    'aria-label': ariaLabel ?? (ariaLabelledBy ? undefined : placeholder),
    'aria-labelledby': ariaLabelledBy,
    'aria-describedby': ariaDescribedBy,
    'aria-placeholder': placeholder,
    'aria-invalid': isInvalid && 'true',
    'aria-disabled': disabled && 'true',
  }
  const filled = Object.fromEntries(Object.entries(given).filter(([, value]) => value))
  return { role: 'textbox', 'aria-multiline': 'true', class: viewerStyle, ...filled }
}

type Names = Pick<TextEditorProps, 'id' | 'isInvalid' | 'ariaLabel' | 'ariaLabelledBy' | 'ariaDescribedBy' | 'disabled'>
