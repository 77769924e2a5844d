/*
 * Lets chips be dragged with the mouse into one of two folders. Pressing a chip starts a drag
 * through the shared drag service, whose promise decides the rest: when it resolves, the file
 * leaves the list and a toast names the folder; when it rejects, the list stays the same.
 */
import { Folder } from 'lucide-react'
import { useState } from 'react'
import { Chip } from '~/kit/fields/chip'
import { dragItemsService } from '~/kit/lists/drag/drag-items'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Lists', title: 'Items to drag', Example: DraggedItems }

function DraggedItems() {
  const [files, setFiles] = useState(['Lunch menu', 'Harbour tour', 'Fire drill'])

  async function drag(name: string, element: HTMLElement): Promise<void> {
    try {
      // Waits until the drag ends; the name serves as the item’s id, and the pressed chip is the
      // element that is dragged.
      const { target } = await dragItemsService.startDrag([{ item: { id: name }, element }], {
        // Looks upwards from the element under the mouse, so the label or icon inside a folder
        // counts as the folder. With no element there the answer is false.
        isValidDropTarget: (above) => Boolean(above?.closest('[data-folder]')),
      })
      setFiles(files.filter((file) => file !== name))
      // Both names are plain text and are escaped for the message; textContent would give back any
      // entities as bare characters. A missing target leaves the folder’s name empty.
      notificationHelper.showSuccess(`${escapeHtml(name)} is in ${escapeHtml(target?.textContent ?? '')} now.`)
    } catch {
      // It lies where it was.
    }
  }

  return (
    <StateGrid>
      <State name="With the mouse, from the list into a folder" wide>
        <div className={wideStack}>
          <div className={wrappingRow}>
            {files.map((name) => (
              <Chip key={name} onMouseDown={({ currentTarget }) => void drag(name, currentTarget)}>
                {name}
              </Chip>
            ))}
          </div>
          <div className={wrappingRow}>
            {['News', 'Archive'].map((folder) => (
              <span key={folder} data-folder>
                <Chip size="large" iconProps={{ path: Folder }}>
                  {folder}
                </Chip>
              </span>
            ))}
          </div>
        </div>
      </State>
    </StateGrid>
  )
}
