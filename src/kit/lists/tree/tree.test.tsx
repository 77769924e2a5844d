/*
 * Works the tree with mouse and keyboard and compares what people would find: the labels of the
 * rows, the chosen one and the focused one. `draw` puts the tree in a host that keeps the choice
 * in state, so a press really chooses, unless a test passes its own `onSelect`.
 */
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable, runInAction } from 'mobx'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { Tree, type TreeProps } from './tree'
import type { TreeNode } from './tree-store'

interface Folder extends TreeNode {
  below?: Folder[]
}

/**
 * The name serves as the id, so names must differ within a test. An empty `below` means there is
 * nothing to open, unlike a missing one, which can still be read.
 */
const folder = (name: string, below: Folder[] = []): Folder => ({ id: name, name, below })

function draw(nodes: Folder[], options: Partial<TreeProps<Folder>> = {}) {
  function Host() {
    const [selectedId, setSelectedId] = useState(options.selectedId)
    // The order of the props matters: `options` may replace `onSelect`, but the state's
    // `selectedId` comes last and wins.
    return (
      <Tree
        aria-label="Folders"
        nodes={nodes}
        childrenOf={({ below }) => below}
        onSelect={({ id }) => setSelectedId(id)}
        {...options}
        selectedId={selectedId}
      />
    )
  }
  drawWithTexts(<Host />)
  return userEvent.setup()
}

/**
 * The row of a failed read has no label, so its text is taken.
 */
const rows = () => screen.queryAllByRole('treeitem').map((row) => row.getAttribute('aria-label') ?? row.textContent)
const chosen = () => screen.queryByRole('treeitem', { selected: true })?.getAttribute('aria-label')
const focused = () => document.activeElement?.getAttribute('aria-label')

test('arrow keys open, close and lead through the tree, letters find a name, and Enter chooses', async () => {
  const user = draw([folder('Brand', [folder('Logos', [folder('Old')])]), folder('Canteen')])
  // One level is open by default: Brand shows Logos, but Logos doesn't show Old.
  expect(rows()).toEqual(['Brand', 'Logos', 'Canteen'])
  await user.tab()
  expect(focused()).toBe('Brand')

  // Brand is open already, so the first press goes to Logos and the second opens it.
  await user.keyboard('{ArrowRight}{ArrowRight}')
  expect([focused(), rows()]).toEqual(['Logos', ['Brand', 'Logos', 'Old', 'Canteen']])
  await user.keyboard('{ArrowDown}{Enter}')
  expect(chosen()).toBe('Old')
  // Old has nothing to close, so the first press goes to its parent and the second closes that.
  await user.keyboard('{ArrowLeft}{ArrowLeft}')
  expect([focused(), rows()]).toEqual(['Logos', ['Brand', 'Logos', 'Canteen']])
  await user.keyboard('{ArrowLeft}{ArrowLeft}')
  expect([focused(), rows()]).toEqual(['Brand', ['Brand', 'Canteen']])
  // The blank belongs to the search, or it would have chosen Canteen. Nothing shows as chosen
  // because Old, still the choice, lies in a closed node.
  await user.keyboard('can ')
  expect([focused(), chosen()]).toEqual(['Canteen', undefined])
})

test('of 5,000 nodes only those in sight are drawn, and the chosen one is among them', async () => {
  // The test's document has no layout, so rows would otherwise measure 0.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(44)
  // 50 quays and 50 × 99 houses make 5,000. House 40-7 is at index 4,008: 40 × 100 rows before its
  // quay, the quay itself, then seven houses.
  const quays = Array.from({ length: 50 }, (_, quay) =>
    folder(
      `Quay ${quay}`,
      Array.from({ length: 99 }, (_, house) => folder(`House ${quay}-${house}`)),
    ),
  )
  draw(quays, { selectedId: 'House 40-7', openLevels: Infinity })
  await waitFor(() => expect(chosen()).toBe('House 40-7'))
  expect(rows().length).toBeLessThan(60)
})

test('what can’t be chosen says why, and opens to what lies below', async () => {
  const onSelect = vi.fn<(node: Folder) => void>()
  const disabled = { disabled: true, disabledTooltip: 'Only buildings have desks.' }
  // With no level open, Region starts closed, so Harbour House can only be found once the press
  // has opened it.
  const user = draw([{ ...folder('Region', [folder('Harbour House')]), ...disabled }], { onSelect, openLevels: 0 })
  await user.click(screen.getByText('Region'))
  expect((await screen.findByRole('tooltip')).textContent).toContain('Only buildings have desks.')
  expect(onSelect).not.toHaveBeenCalled()
  await user.click(screen.getByText('Harbour House'))
  expect(onSelect).toHaveBeenCalledWith(expect.objectContaining({ name: 'Harbour House' }))
})

test('reads what lies below when a node opens, and tries again when it didn’t come', async () => {
  // `below` is missing, so the node counts as unread and gets an arrow. It is observable, so the
  // tree redraws when the children are put in.
  const nodes = observable([{ id: 1, name: 'Mill Yard' } as Folder])
  let isDown = true
  const readChildren = async (node: Folder) => {
    if (isDown) throw new Error('The line was cut')
    runInAction(() => (node.below = [folder('Ground floor')]))
  }
  const user = draw(nodes, { readChildren, openLevels: 0 })
  await user.click(screen.getByRole('button', { name: 'Open Mill Yard' }))
  const failure = await screen.findByText('This didn’t load. Try again')
  // Set before the press, which clears the failure and leads to another read.
  isDown = false
  await user.click(failure)
  await screen.findByRole('treeitem', { name: 'Ground floor' })
  expect(rows()).toEqual(['Mill Yard', 'Ground floor'])
})

test('a node’s menu acts on that node and doesn’t choose it', async () => {
  const act = vi.fn<(node: Folder, value: string) => void>()
  const menuOf = () => [{ value: 'rename', label: 'Rename' }]
  const user = draw([folder('Brand'), folder('Canteen')], { menuOf, onMenuAction: act })
  await user.click(screen.getByRole('button', { name: 'More for Canteen' }))
  await user.click(await screen.findByRole('menuitem', { name: 'Rename' }))
  expect(act).toHaveBeenCalledWith(expect.objectContaining({ name: 'Canteen' }), 'rename')
  // The button lies within the row, so this fails if the row takes the click for its own.
  expect(chosen()).toBeUndefined()
})

test('a name is typed right in the tree, and stays there while it is refused', async () => {
  const taken = vi.fn(async (name: string) => {
    if (name === 'Menus') throw 'This name is taken.'
  })
  const onEnd = vi.fn()
  // The new folder will lie in Old, so the way there opens, Logos included, although it starts
  // closed.
  const naming = { id: 'Old', isNew: true, label: 'New folder', onSubmit: taken, onEnd }
  const user = draw([folder('Brand', [folder('Logos', [folder('Old')])]), folder('Canteen')], { naming })
  expect(rows()).toEqual(['Brand', 'Logos', 'Old', 'New folder', 'Canteen'])
  expect(focused()).toBe('New folder')
  await user.keyboard('  {Enter}')
  expect([taken, onEnd].map((one) => one.mock.calls.length)).toEqual([0, 0])
  await user.keyboard('Menus{Enter}')
  expect((await screen.findByRole('alert')).textContent).toBe('This name is taken.')
  // The refused name is still in the field, so this makes it `Menus 2`.
  await user.keyboard(' 2{Enter}')
  await waitFor(() => expect(onEnd).toHaveBeenCalledOnce())
  expect(taken.mock.calls).toEqual([['Menus'], ['Menus 2']])
})

test('nodes are ticked without being chosen, also with the space bar', async () => {
  const onTick = vi.fn<(node: Folder, isTicked: boolean) => void>()
  // Covers the three answers: Brand has no checkbox, Logos is ticked and Canteen is not.
  const isTicked = ({ name }: Folder) => (name === 'Brand' ? undefined : name === 'Logos')
  const user = draw([folder('Brand', [folder('Logos')]), folder('Canteen')], { isTicked, onTick })
  await user.click(screen.getByRole('checkbox', { name: 'Select Logos' }))
  // Focus makes the row current, and the space bar acts on the current row.
  screen.getByRole('treeitem', { name: 'Canteen' }).focus()
  await user.keyboard(' ')
  expect(onTick.mock.calls.map(([{ name }, isNow]) => [name, isNow])).toEqual([
    ['Logos', false],
    ['Canteen', true],
  ])
  expect(chosen()).toBeUndefined()
})
