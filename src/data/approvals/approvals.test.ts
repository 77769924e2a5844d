import { beforeEach, expect, test } from 'vitest'
import { booking } from '~instance/reservations/booking'
import { checkpoint } from '~instance/reservations/checkpoint'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { approvalHelper } from './approval-helper'
import { approvalService } from './approval-service'

const type = ApprovalEnums.ReferenceType.ResourceReservationManagement
const approvers = [{ id: maya.id }]
const rule = { id: 'rule', category: 'Workflow', type: 'Approval', value: { approvers } }
const waiting = ['desk', 'room']

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    bookings: waiting.map((reservationId) => booking({ reservationId, resourceIds: [], attendeeIds: [jonas.id] })),
    checkpoints: waiting.map((reservationId) => checkpoint({ reservationId, resourceId: '', rule })),
    people: [jonas],
    as: maya,
  })
})

test('counts what waits for the person who asks', async () => {
  expect(await approvalService.getApprovalRequests()).toMatchObject({ size: 2 })
  expect(await approvalService.getApprovalRequests(type, 'desk')).toMatchObject({ size: 1 })
  await instance.signInAs(jonas)
  expect(await approvalService.getApprovalRequests(type, 'desk')).toMatchObject({ size: 0 })
  expect((await approvalService.getMyApprovalSubjects()).items).toEqual([])
})

test('remembers whose decisions they are', async () => {
  expect(approvalHelper.getSubject(type)).toBeUndefined()
  expect(approvalHelper.getSubject(type)).toEqual({ isApprover: false, pendingApprovalCount: 0 })

  const { items } = await approvalService.getMyApprovalSubjects(type)
  expect(items).toEqual([{ approvalType: type, pendingGroupedApprovalRequestSize: 2, updatedAt: expect.any(Date) }])
  approvalHelper.setSubjects([...items, { approvalType: 'Posts', updatedAt: undefined }])
  approvalHelper.setSubjects(undefined)
  expect(approvalHelper.getSubject(type)).toEqual({ isApprover: true, pendingApprovalCount: 2 })
  expect(approvalHelper.getSubject('Posts')).toEqual({ isApprover: true, pendingApprovalCount: 0 })
})
