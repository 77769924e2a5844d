import type { EditorState } from 'prosemirror-state'
import type { EntityData } from '~/platform/texts/rich-text'
import type { EditorPlugin } from '../../editor-plugin'
import { insertObject } from '../insert-object'
import { drawObjects } from '../object-data'
import { ToggleListBlock } from './toggle-list-block'

/** Lines that open a text below them. */
export const createToggleListPlugin = () =>
  ({
    ...drawObjects(['toggleList'], ToggleListBlock),
    addNewToggleList: insertToggleListBlock,
  }) satisfies EditorPlugin & Record<string, unknown>

export const insertToggleListBlock = (state: EditorState, data: EntityData): EditorState =>
  insertObject(state, 'toggleList', data)
