import type { Node } from 'prosemirror-model'
import type { EditorState, Plugin, Selection } from 'prosemirror-state'
import type { DecorationAttrs, EditorView } from 'prosemirror-view'
import type { ComponentType } from 'react'
import type { EntityData } from '~/platform/texts/rich-text'

/** "handled" ends the matter; after "not-handled", the next plugin is asked, and at last the editor itself. */
export type Handled = 'handled' | 'not-handled'

/** A plugin's way to its editor. */
export interface EditorAccess {
  getEditorState(): EditorState
  /** Make the new state of the current one: whatever was typed since then would be lost. */
  setEditorState(state: EditorState): void
  setReadOnly(isReadOnly: boolean): void
  /** Where things are on the screen, and the focus. Nothing until the editor stands on the page. */
  getEditorRef(): EditorView | undefined
}

/**
 * What can be added to an editor. All hooks are optional, and plugins are asked in the order in which the editor has them.
 * One belongs to one editor: a function makes it.
 */
export interface EditorPlugin {
  /** Before anything else. */
  initialize?(editor: EditorAccess): void
  /**
   * Sees every new state, also when only the selection moved, and answers the one to use: the same, unless it mends something.
   * While somebody composes a word (`getEditorRef()?.composing`) it mends nothing: it is asked again afterwards.
   */
  onChange?(state: EditorState): EditorState
  /** Any key but Return. */
  handleKey?(event: KeyboardEvent, state: EditorState, editor: EditorAccess): Handled
  handleReturn?(event: KeyboardEvent, state: EditorState, editor: EditorAccess): Handled
  handlePastedText?(text: string, html: string | undefined, state: EditorState, editor: EditorAccess): Handled
  /** Also pictures that came within a pasted text, after it. */
  handlePastedFiles?(files: File[], editor: EditorAccess): Handled
  /** The selection is where they were dropped. */
  handleDroppedFiles?(selection: Selection, files: File[], editor: EditorAccess): Handled
  /** Words that look different without being stored so, such as an address that was only typed. */
  decorators?: readonly TextDecorator[]
  /** Draws an atomic block. Nothing for those of other plugins. */
  blockRendererFn?(block: Node, editor: EditorAccess): BlockRenderer | undefined
  /** A class for the element of an atomic block. */
  blockStyleFn?(block: Node, editor: EditorAccess): string | undefined
  /** ProseMirror's own plugins, for what no hook covers. */
  plugins?: readonly Plugin[]
}

export interface TextDecorator {
  /** Reports ranges of a block's text. It may look at nothing else, since it is asked only when the block changes. */
  strategy(block: Node, report: (start: number, end: number) => void): void
  /** How such a range is drawn: `class`, `nodeName` and attributes of the element. */
  attributes: DecorationAttrs | ((words: string) => DecorationAttrs)
}

export interface BlockRenderer<Props extends object = object> {
  component: ComponentType<BlockComponentProps<Props>>
  /** Of the plugin's own. They arrive in `blockProps`. */
  props?: Props
}

export interface BlockComponentProps<Props extends object = object> {
  /** As it is now: the component is drawn again when it changes. */
  block: Node
  blockProps: Props & BlockControls
}

/** What each atomic block can do with itself. */
export interface BlockControls {
  /** It is what is selected. */
  isFocused: boolean
  setFocusToBlock(): void
  getEntityData(): EntityData
  /** Takes the whole record. Only fields that differ are changed, and only those are taken back by an undo. */
  setEntityData(data: EntityData, allowUndo?: boolean): void
  /** One undo step. */
  removeBlock(): void
  /** Changes places with the block above (-1) or below (1). */
  moveBlock(by: 1 | -1): void
  canMoveBlock(by: 1 | -1): boolean
}
