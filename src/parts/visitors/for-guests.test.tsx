import { screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorsMapper } from '~/data/visitors/visitors-mapper'
import { drawWithTexts } from '~/testing/texts'
import './form-controls'
import { VisitorSidebarRegistration } from './visitor-sidebar-registration'

test('labels, checkpoints and the form about a visitor need no login', async () => {
  const asked = vi.fn<typeof fetch>(() => Promise.reject(new TypeError('Failed to fetch')))
  globalThis.fetch = asked
  expect(await eaVisitorsService.refreshVisitorUserConfiguration()).toBeUndefined()
  expect(eaVisitorsTypesHelper.getVisitorTypes()).toHaveLength(6)
  expect(eaVisitorsService.getVisitorStatusIcon({ preregistrationStatus: 'Partial' }).label).toBe('Pending')
  expect(eaVisitorsService.getPendingCheckpoints({ checkpoints: [{ id: 'c', status: 'Pending' }] })).toHaveLength(1)

  const visitor = visitorsMapper.mapVisitor({ id: 'v', firstName: 'Ida', visitorType: 'guest' })
  const visitorFields = ['firstName', 'visitorType', 'company'].map((id, order) => ({
    id,
    order,
    displayName: id,
    type: id === 'visitorType' ? 'VisitorType' : 'TextBox',
  }))
  drawWithTexts(<VisitorSidebarRegistration model={{ visitor, visitorFields }} />)
  expect(await screen.findByRole('textbox', { name: /firstName/ })).toHaveProperty('value', 'Ida')
  expect((await screen.findByRole('button', { name: /visitorType/ })).textContent).toContain('Guest')
})
