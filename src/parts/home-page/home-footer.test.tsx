import { act, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { startPhone } from '~/testing/phone'
import { BrowseHomeFooter } from './home-footer'

const address = `${window.location.origin}/console/#!/browse/people`
const content = `
  <p onclick="steal()">Ask <a target="_blank" href="${address}">the house</a> or <a href="javascript:steal()">Mallory</a></p>
  <img src="missing.png" onerror="steal()"><script>steal()</script><iframe srcdoc="<script>steal()</script>"></iframe>`

test('what was written is shown without anything that runs, and its links open in the app', async () => {
  const { container } = await act(async () => render(<BrowseHomeFooter footer={{ columns: [{ content }] }} />))
  const link = await screen.findByText('the house')
  expect([link.getAttribute('href'), link.getAttribute('target')]).toEqual(['/console/#!/browse/people', null])
  expect(screen.getByText('Mallory').getAttribute('href')).toBeNull()
  expect(container.innerHTML).not.toMatch(/steal|iframe/)
})

test('the phone app shows it only where the organisation wants that', async () => {
  await startPhone()
  const columns = [{ content: 'Quay 7' }]
  const { container, rerender } = render(<BrowseHomeFooter footer={{ columns }} />)
  expect(container.innerHTML).toBe('')
  rerender(<BrowseHomeFooter footer={{ columns, hideInMobile: false }} />)
  await screen.findByText('Quay 7')
})
