/*
 * Ties the object type 'table' to the component that edits it and to a command that inserts one;
 * both use the same type name, so an inserted table finds its editor.
 */
import type { EditorState } from 'prosemirror-state'
import type { EntityData } from '~/platform/texts/rich-text'
import type { EditorPlugin } from '../../editor-plugin'
import { insertObject } from '../insert-object'
import { drawObjects } from '../object-data'
import { TableBlockEditor } from './table-block-editor'

/** Tables, whose cells are texts of their own. */
export const createTablePlugin = () =>
  ({ ...drawObjects(['table'], TableBlockEditor), addNewTable: insertTableBlock }) satisfies EditorPlugin &
    Record<string, unknown>

export const insertTableBlock = (state: EditorState, data: EntityData): EditorState =>
  insertObject(state, 'table', data)
