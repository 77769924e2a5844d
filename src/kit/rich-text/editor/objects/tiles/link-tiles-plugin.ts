/*
 * Ties the object type 'linkTile' to the component that draws it and to a command that inserts
 * one; both use the same type name, so an inserted object finds its component.
 */
import type { EditorState } from 'prosemirror-state'
import type { EntityData } from '~/platform/texts/rich-text'
import type { EditorPlugin } from '../../editor-plugin'
import { insertObject } from '../insert-object'
import { drawObjects } from '../object-data'
import { LinkTilesBlock } from './link-tiles-block'

/** Pictures with a title that lead somewhere. */
export const createLinkTilesPlugin = () =>
  ({ ...drawObjects(['linkTile'], LinkTilesBlock), addNewLinkTile: insertLinkTileBlock }) satisfies EditorPlugin &
    Record<string, unknown>

export const insertLinkTileBlock = (state: EditorState, data: EntityData): EditorState =>
  insertObject(state, 'linkTile', data)
