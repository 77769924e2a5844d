import type { Node } from 'prosemirror-model'
import type { ComponentType } from 'react'
import { isDeepEqual } from '~/platform/equality'
import type { EntityData, RichTextEntity } from '~/platform/texts/rich-text'
import type { BlockComponentProps, BlockControls, EditorPlugin } from '../editor-plugin'
import { atomicOf } from '../schema'
import * as styles from './frame/object-frame.css'

export type Alignment = NonNullable<EntityData['alignment']>

/** Where an object can stand in the text. The first is where it stands unless somebody moves it. */
export const allAlignments: readonly Alignment[] = ['center', 'wide', 'full', 'left', 'right']

export const dataOf = (block: Node): EntityData => nameParts(atomicOf(block).entity.data)

/** The same as it is now, for what happens later. */
export const readObject = ({ getEntityData }: BlockControls): EntityData => nameParts(getEntityData())

/** Pictures, rows and the like that came without an id get one that is the same each time, so that people can tell them apart. */
function nameParts(data: EntityData = {}): EntityData {
  const { images, files, linkTiles, rows } = data
  return {
    ...data,
    ...(images && { images: nameEach(images) }),
    ...(files && { files: nameEach(files) }),
    ...(linkTiles && { linkTiles: nameEach(linkTiles) }),
    ...(rows && {
      rows: nameEach(rows).map((row, index) => {
        const columns = nameEach(row.columns ?? [], `n${index}-`)
        return columns === row.columns ? row : { ...row, columns }
      }),
    }),
  }
}

const nameEach = <Part extends { id?: string }>(parts: Part[], before = 'n'): Part[] =>
  parts.every(({ id }) => id)
    ? parts
    : parts.map((part, index) => (part.id ? part : { ...part, id: `${before}${index}` }))

/** The hooks of a plugin that draws objects of a type. */
export const drawObjects = (types: readonly string[], component: ComponentType<BlockComponentProps>) =>
  ({
    blockRendererFn: (block) => (types.includes(atomicOf(block).entity.type) ? { component } : undefined),
    blockStyleFn: (block) =>
      types.includes(atomicOf(block).entity.type) ? styleOfObject(atomicOf(block).entity) : undefined,
  }) satisfies EditorPlugin

function styleOfObject({ type, data }: RichTextEntity): string {
  if (type === 'toggleList') return styles.toggleList
  const isBeside = data?.alignment === 'left' || data?.alignment === 'right'
  const isGallery = type === 'image' && (data?.images?.length ?? 0) > 1
  return isBeside && !isGallery ? styles.beside[data.alignment as 'left' | 'right'] : styles.block
}

interface Options {
  allowUndo: boolean
  alignments?: readonly Alignment[]
}

/** Changes some of what an object holds. One that has no place in the text yet gets its own with that, never by being looked at. */
export function changeObject(
  { getEntityData, setEntityData }: BlockControls,
  changes: EntityData,
  { allowUndo, alignments = [] }: Options,
): void {
  const before = nameParts(getEntityData())
  // By their ids, an undo finds the parts that it brings back among those that have changed since.
  if (allowUndo && !isDeepEqual(before, getEntityData())) setEntityData(before, false)
  const data = { ...before, ...changes }
  const alignment = alignments.length === 1 ? alignments[0] : (data.alignment ?? alignments[0])
  setEntityData(alignment ? { ...data, alignment } : data, allowUndo)
}
