/*
 * Shows the tree in four states: very long, with menus, editable, and with children that are read
 * on opening. The nodes are built by one helper that uses the name as id, and the tree reaches
 * their children through childrenOf. Selection, ticks and the node being named are kept in React
 * state. The buildings are a MobX observable instead, because readFloors writes the floors it has
 * read into the node itself.
 */
import { Building2, Folder, FolderOpen, Pencil, Trash2 } from 'lucide-react'
import { observable, runInAction } from 'mobx'
import { useState } from 'react'
import { Tree } from '~/kit/lists/tree/tree'
import type { TreeNode } from '~/kit/lists/tree/tree-store'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'
import { fewRows } from './trees.css'

export const example: KitExample = { group: 'Lists', title: 'Trees', Example: Trees }

/**
 * An absent below and an empty one differ for the buildings: undefined means not read yet, an
 * empty array means there is nothing beneath. The other trees turn undefined into an empty array.
 */
interface Place extends TreeNode {
  below?: Place[]
}

function Trees() {
  // Holds a name, yet is passed as selectedId; that works because the name helper gives a node the
  // same text for both.
  const [place, setPlace] = useState('Quay 3, house 27')
  const [folder, setFolder] = useState<TreeNode['id']>('Menus')
  const [floor, setFloor] = useState<TreeNode['id']>()
  return (
    <StateGrid>
      <State name={`5,000 places: ${place}`} wide>
        <div className={fewRows}>
          <Tree
            aria-label="Places"
            nodes={places}
            childrenOf={({ below = [] }) => below}
            selectedId={place}
            onSelect={({ name }) => setPlace(name)}
          />
        </div>
      </State>
      <State name="With signs and menus, all open" wide>
        <Tree
          aria-label="Folders"
          nodes={folders}
          childrenOf={({ below = [] }) => below}
          openLevels={Infinity}
          selectedId={folder}
          onSelect={({ id }) => setFolder(id)}
          iconOf={(_, isOpen) => (isOpen ? FolderOpen : Folder)}
          menuOf={({ below }) => folderMenu.slice(0, below ? 1 : 2)}
          onMenuAction={({ name }, action) => notificationHelper.showSuccess(`${action}: ${name}`)}
        />
      </State>
      <State name="To tick, to drag, and to name: a double click begins" wide>
        <EditedTree />
      </State>
      <State name="Floors that are read when a building opens; the second building’s don’t come" wide>
        <Tree
          aria-label="Buildings"
          nodes={buildings}
          childrenOf={({ below }) => below}
          readChildren={readFloors}
          openLevels={0}
          selectedId={floor}
          onSelect={({ id }) => setFloor(id)}
          iconOf={() => Building2}
        />
      </State>
    </StateGrid>
  )
}

/** What is typed or dropped is only told. */
function EditedTree() {
  // Holds ids. Ticking makes a new array with the id added and unticking one without it, since
  // React wouldn't notice a change in place.
  const [ticked, setTicked] = useState<readonly TreeNode['id'][]>(['Logos'])
  // The node being renamed, set by a double click. While it is undefined, the tree gets no naming
  // at all.
  const [named, setNamed] = useState<TreeNode>()
  // Finds the row around an element and reads its name from aria-label. The result is undefined
  // outside a row, and null for a row without that label.
  const findName = (target: Element) => target.closest('[role=treeitem]')?.getAttribute('aria-label')
  return (
    <Tree
      aria-label="Folders to edit"
      nodes={folders}
      childrenOf={({ below = [] }) => below}
      onSelect={() => {}}
      iconOf={() => Folder}
      isTicked={({ id }) => ticked.includes(id)}
      onTick={({ id }, isTicked) => setTicked(isTicked ? [...ticked, id] : ticked.filter((one) => one !== id))}
      onDoubleClick={setNamed}
      naming={
        named && {
          id: named.id,
          isNew: false,
          label: `New name for ${named.name}`,
          name: named.name,
          onSubmit: async (typed) => {
            // Rejects with a plain string before the message is sent, so 'a/b' leads to no success
            // message.
            if (typed.includes('/')) throw 'A name can’t have a “/” in it.'
            notificationHelper.showSuccess(`${named.name} would be ${typed}`)
          },
          onEnd: () => setNamed(undefined),
        }
      }
      drag={{
        canDrag: () => true,
        // Refuses a target that is no named row, and the dragged node's own row. The comparison is
        // by name, which suffices because the names in folders are unique.
        canDrop: (node, target) => ![undefined, null, node.name].includes(findName(target)),
        onDrop: (node, target) => notificationHelper.showSuccess(`${node.name} into ${findName(target)}`),
      }}
    />
  )
}

/**
 * Because the id is the name, names must be unique within a tree.
 */
const name = (name: string, below?: Place[]): Place => ({ id: name, name, below })

/**
 * 50 quays with 99 houses each make 50 + 4,950 = 5,000 nodes.
 */
const places = Array.from({ length: 50 }, (_, quay) =>
  name(
    `Quay ${quay + 1}`,
    Array.from({ length: 99 }, (_, house) => name(`Quay ${quay + 1}, house ${house + 1}`)),
  ),
)

const folders = [
  name('Brand', [name('Logos')]),
  name('Canteen', [
    name('Menus', [name('Allergens')]),
    { ...name('Recipes of the cook'), disabled: true, disabledTooltip: 'Only the canteen team may open them.' },
  ]),
  name('Welcome'),
]
/**
 * The order matters: a folder with others below it gets just the first entry, Rename, while one
 * without gets both.
 */
const folderMenu = [
  { value: 'rename', label: 'Rename', icon: Pencil },
  { value: 'delete', label: 'Delete', icon: Trash2, isNegative: true },
]

/**
 * Observable in depth, so floors assigned later to a building are noticed by what observes it.
 */
const buildings = observable([name('Harbour House'), name('Mill Yard')])

async function readFloors(building: Place) {
  await new Promise((resolve) => setTimeout(resolve, 600))
  // Thrown before anything is assigned, so this building's below stays undefined, that is, unread.
  if (building.name === 'Mill Yard') throw new Error('The line was cut')
  // The building's id is put in front because both buildings would have a 'Ground floor'. The
  // empty below marks a floor as read and without children.
  const floors = ['Ground floor', 'First floor'].map((floor) => ({
    id: `${building.id} ${floor}`,
    name: floor,
    below: [],
  }))
  // Code after an await no longer belongs to an action, so the change to the observable gets one
  // of its own.
  runInAction(() => (building.below = floors))
}
