import { afterEach, expect, test, vi } from 'vitest'
import { openPanes, notificationPaneService } from '~/platform/panes'
import { holdAccessToken } from '~/testing/access-token'
import '~/areas/frame/dialogs'
import { offerHomeScreen } from './home-screen'

const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) Version/17.0 Mobile Safari'

afterEach(() => void window.history.replaceState(null, '', '/console/'))

async function offer(address = '/console/', browser = iPhone) {
  vi.spyOn(window.navigator, 'userAgent', 'get').mockReturnValue(browser)
  window.history.replaceState(null, '', address)
  await offerHomeScreen()
  const [pane] = openPanes
  notificationPaneService.removePane('homeScreen')
  return pane?.props.model
}

test('phones offer their home screen until somebody has answered', async () => {
  holdAccessToken()
  expect(await offer('/console/', 'Mozilla/5.0 (X11; Linux x86_64) Chrome/130')).toBeUndefined()
  expect(await offer('/console/?addtohomescreen=false')).toBeUndefined()
  expect(await offer()).toBeDefined()
  const model = await offer()
  if (model && 'onClose' in model) model.onClose()
  expect(await offer()).toBeUndefined()
})
