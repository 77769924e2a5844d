import { beforeEach, expect, test } from 'vitest'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas, maya } from '~instance/people/pellandry'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { startInstance } from '~/testing/instance'
import { approvalHelper } from './approval-helper'
import { approvalService } from './approval-service'

const type = ApprovalEnums.ReferenceType.ResourceReservationManagement

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ ...organisation, as: maya })
})

test('counts what waits for the person who asks', async () => {
  const [request] = instance.data.approvalRequests.all()
  expect(await approvalService.getApprovalRequests()).toMatchObject({ size: 2 })
  expect(await approvalService.getApprovalRequests(type, request?.referenceId)).toMatchObject({ size: 1 })
  await instance.signInAs(jonas)
  expect(await approvalService.getApprovalRequests(type, request?.referenceId)).toMatchObject({ size: 0 })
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
