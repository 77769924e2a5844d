import { expect, test, vi } from 'vitest'
import { RequestFailure } from '~/platform/requests/request-service'
import type { EditedPlan } from './edited-floor'
import { createEditedPlan } from './edited-plan'

const stored: EditedPlan = {
  metadata: { scalePixels: '0.05', floorPlanWidth: 900 },
  status: 'active',
  floorPlanContentId: 'old',
  floorPlanUrl: '/old',
}
const upload = { floorPlanContentId: null, floorPlanUrl: '/workspace/new', workspaceId: 'workspace' }

function open() {
  const plan = createEditedPlan()
  plan.takeOver(stored)
  return plan
}

test('each key of the metadata goes by itself, and a picture as a whole', () => {
  const plan = open()
  plan.edit({ ...stored, ...upload, metadata: { ...stored.metadata, floorPlanWidth: 1800 } })
  const theirs = { ...stored, status: 'inactive', floorPlanContentId: 'theirs', floorPlanUrl: '/theirs' }
  plan.takeOver({ ...theirs, metadata: { scalePixels: '0.1', floorPlanWidth: 900 } })
  expect(plan.now).toEqual({ status: 'inactive', ...upload, metadata: { scalePixels: '0.1', floorPlanWidth: 1800 } })
})

test('a new picture is stored once, also when its answer gets lost', async () => {
  const plan = open()
  let server = stored
  const write = vi.fn(async () => {
    server = { ...stored, floorPlanContentId: 'new', floorPlanUrl: '/new' }
    throw new RequestFailure(undefined, 'HTTP request failed')
  })
  plan.edit({ ...stored, ...upload })
  await expect(plan.save({ read: async () => server, write })).rejects.toThrow()
  await plan.save({ read: async () => server, write })
  expect(write).toHaveBeenCalledOnce()
  expect([plan.isDirty, plan.now]).toEqual([false, expect.objectContaining({ floorPlanUrl: '/new' })])
})
