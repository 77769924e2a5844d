import { act, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { processIntegrationLogout } from '~/platform/session/sign-out'
import { drawWithTexts } from '~/testing/texts'
import { Splash } from './splash'

test('in a chat that offers no other sign-in, people whose session has ended can sign in', () => {
  Object.assign(window, { opener: document.body.appendChild(document.createElement('iframe')).contentWindow })
  sessionStorage.setItem('containerOrigin', window.location.origin)
  integrationDetails.write({ sessionData: { type: 'microsoftteamsemployeeapp', action: 'crossLaunchEmployeeApp' } })
  window.history.replaceState(null, '', '/console/#!/browse/explore')
  drawWithTexts(<Splash onTryAgain={() => {}} />)
  act(() => void processIntegrationLogout())
  expect(screen.getByRole('link', { name: 'Sign in' }).getAttribute('href')).toContain(
    encodeURIComponent('/console/#!/browse/explore'),
  )
})
