import { beforeEach, expect, test } from 'vitest'
import type { ApprovalRequest } from '~instance/approvals/approval-request'
import { newRecord } from '~instance/core/table'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { approvalHelper } from './approval-helper'
import { approvalService } from './approval-service'

const type = ApprovalEnums.ReferenceType.ResourceReservationManagement
const request = (referenceId: string): ApprovalRequest => ({
  ...newRecord(),
  approvalType: type,
  referenceId,
  approverIds: [maya.id],
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ approvalRequests: [request('desk'), request('room')], people: [jonas], as: maya })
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
