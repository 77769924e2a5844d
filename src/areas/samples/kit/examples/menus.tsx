/*
 * Shows menus, a split button and a popover. Menu takes its entries in three shapes here: groups
 * of items, a record by key and a flat list. The chosen value comes back through onAction; three
 * examples pass it to tell, which reports it in a toast, while the order menu stores it as its new
 * selection. The popover is opened and closed by state kept beside it.
 */
import { Copy, EllipsisVertical, FolderInput, Info, Pencil, Trash2 } from 'lucide-react'
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { BrowseMobileSplitButton } from '~/kit/buttons/mobile-split-button'
import { Thumbnail } from '~/kit/media/thumbnail'
import { Menu } from '~/kit/overlays/menu'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { Popover } from '~/kit/overlays/popover'
import { row } from '~/kit/styles/arranging.css'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Overlays', title: 'Menus and popovers', Example: Menus }

/**
 * The second group asks for a divider, which sets removing apart from the other actions. 'Move' is
 * disabled and carries the reason as its hint. The value is what identifies an action, so it has
 * to be unique across both groups, while a label can be reworded freely.
 */
const fileActions: MenuGroup[] = [
  {
    items: [
      { value: 'rename', label: 'Rename', icon: Pencil },
      { value: 'copy', label: 'Copy', icon: Copy },
      { value: 'move', label: 'Move', icon: FolderInput, isDisabled: true, hint: 'Only its author can' },
    ],
  },
  { insertDivider: true, items: [{ value: 'remove', label: 'Remove', icon: Trash2, isNegative: true }] },
]

/**
 * The same idea as a record: the key does the work of value, name that of label, and the icon is a
 * string of classes instead of a component. The separator is a bare string of dashes under a key
 * of its own, since a record cannot hold an entry without one.
 */
const locationActions = {
  edit: { name: 'Edit', icon: 'icon icon-x icon-edit' },
  export: { name: 'Export', icon: 'icon icon-x icon-download' },
  sep1: '---------',
  addBuilding: { name: 'Add a building', icon: 'icon icon-x icon-building' },
}

/**
 * Both values also occur in fileActions, so the toast alone does not tell which of the two
 * examples was used.
 */
const sharing = [
  { value: 'copy', icon: Copy, label: 'Copy the <b>link</b>' },
  { value: 'move', icon: FolderInput, label: 'Put it into a folder' },
]

const tell = (value: string) => notificationHelper.showInfo(`You chose “${value}”`)

function Menus() {
  return (
    <StateGrid>
      <State name="Actions">
        <Menu
          items={fileActions}
          onAction={tell}
          title={
            <span className={row}>
              <Thumbnail imageSrc={pictureOf('Terrace')} kind="image" size={56} /> Noodle week
            </span>
          }
        >
          <IconButton icon={EllipsisVertical} category="iconNeutral" iconA11yMessage="More for Noodle week" />
        </Menu>
      </State>
      <State name="A record by key">
        <Menu items={locationActions} onAction={tell} title="Harbour House">
          <Button category="blind" dropdown>
            Harbour House
          </Button>
        </Menu>
      </State>
      <State name="One button for several actions">
        <BrowseMobileSplitButton options={{ label: 'Share', actions: sharing }} onActionClick={tell} />
      </State>
      <State name="An order">
        <OrderMenu />
      </State>
      <State name="A card about something">
        <RoomPopover />
      </State>
    </StateGrid>
  )
}

/**
 * The keys are the values that OrderMenu keeps in its state. Object.entries returns such keys in
 * the order written, so moving a line here moves it in the menu.
 */
const orders = { newest: 'Newest first', name: 'By name', size: 'Largest first' }

function OrderMenu() {
  const [order, setOrder] = useState<string>('newest')
  // Worked out anew on each render, so the tick and the text of the button cannot disagree. With
  // order 'name', only the second item is selected and the button reads 'By name'. The starting
  // order must be a key of orders, or no item is selected and the button has no text.
  const items = Object.entries(orders).map(([value, label]) => ({ value, label, isSelected: value === order }))
  return (
    <Menu items={items} onAction={setOrder} title="Order" align="end">
      <Button category="blind" size="small" dropdown>
        {items.find((item) => item.isSelected)?.label}
      </Button>
    </Menu>
  )
}

/**
 * The button only opens the popover; closing is left to the popover, which asks for it through
 * onClose.
 */
function RoomPopover() {
  const [isOpen, setIsOpen] = useState(false)
  // Filled by the button and read by the popover, which learns from it which element it belongs
  // to.
  const trigger = useRef<HTMLElement>(null)
  return (
    <>
      <Button ref={trigger} category="blind" leftIcon={Info} onClick={() => setIsOpen(true)}>
        Birch
      </Button>
      <Popover show={isOpen} onClose={() => setIsOpen(false)} triggerRef={trigger} title="Birch" align="center">
        <p>Eight seats, a whiteboard and the best view of the harbour. Free again at 11:30.</p>
      </Popover>
    </>
  )
}
