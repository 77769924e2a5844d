/*
 * Draws a link tiles object within the text and keeps whether its dialog is open. A new object,
 * the frame's action and the button shown in place of missing tiles all open the same dialog. What
 * changes there goes through changeObject into the block, from whose data both the tiles and the
 * dialog are drawn.
 */
import { Pencil } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { useTranslations } from '~/kit/translations'
import { LinkTiles } from '../../../link-tiles'
import type { BlockComponentProps } from '../../editor-plugin'
import { ObjectFrame } from '../frame/object-frame'
import { useNewObject } from '../insert-object'
import { changeObject, dataOf } from '../object-data'
import { LinkTilesEditor } from './link-tiles-editor'
import { noTiles } from './link-tiles.css'

/** Link tiles, while somebody writes the text around them. They are changed in a dialog, which opens for new ones. */
export function LinkTilesBlock({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const data = dataOf(block)
  const open = () => setIsOpen(true)
  useNewObject(block, open)
  // The tiles are inert, so a click or the Tab key can't reach their links while somebody edits
  // the text.
  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={translate('Link tiles')}
      actions={[{ label: translate('Edit tiles'), icon: Pencil, run: open }]}
    >
      {data.linkTiles?.length ? (
        <div inert>
          <LinkTiles data={data} />
        </div>
      ) : (
        <div className={noTiles}>
          <Button category="blind" size="small" onClick={open}>
            {translate('Add tiles')}
          </Button>
        </div>
      )}
      <LinkTilesEditor
        isOpen={isOpen}
        data={data}
        onChange={(changes, allowUndo) => changeObject(blockProps, changes, { allowUndo })}
        onClose={() => setIsOpen(false)}
      />
    </ObjectFrame>
  )
}
