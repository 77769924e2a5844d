import { expect, test } from 'vitest'
import { editorApprovalChange } from './restrictions'

test('whoever may not add content adds no folders either, and has nothing that waits for approval', () => {
  const changes = ['addContent', 'addFolders', 'sortContent'].map((id) => ({ id, allowed: true, reqApproval: true }))
  expect(editorApprovalChange(changes, 'sortContent', false)).toEqual([
    changes[0],
    changes[1],
    { id: 'sortContent', allowed: false, reqApproval: true },
  ])

  const forbidden = editorApprovalChange(changes, 'addContent', false)
  expect(forbidden).toEqual([
    { id: 'addContent', allowed: false, reqApproval: false },
    { id: 'addFolders', allowed: false, reqApproval: false, disabled: true },
    { id: 'sortContent', allowed: true, reqApproval: false },
  ])
  expect(editorApprovalChange(forbidden, 'addContent', true)).toEqual([
    { id: 'addContent', allowed: true, reqApproval: false },
    { id: 'addFolders', allowed: true, reqApproval: false, disabled: false },
    { id: 'sortContent', allowed: true, reqApproval: false },
  ])
})
