/*
 * Pins down both preview addresses to the letter, one with tokens and one without, so that a
 * change in encoding or in the order of parameters shows.
 */
import { expect, test } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { previewHelper } from './preview-helper'

test('previews carry their subject, the instance and the tokens, each encoded', async () => {
  await startInstance({ as: maya })
  setGlobalConfigData({ pwaUrl: 'https://player.example' })
  // Follows the new setting, as the service is to answer with this player's address.
  configurationService.refreshUrls()
  const tokens = { accessToken: 'a+b', refreshToken: 'r', idToken: 'i' }
  const instance = encodeURIComponent(window.location.origin)

  // Unencoded, the "&" of '7&x' would begin another parameter, and the "+" of 'a+b' could be read
  // as a blank.
  expect(previewHelper.getDevicePreviewUrl('7&x', tokens)).toBe(
    `https://player.example/#/tv/previewappdisplay?preview=true&orvantiurl=${instance}&deviceguid=7%26x` +
      '&accessToken=a%2Bb&idToken=i&refreshToken=r',
  )
  expect(previewHelper.getChannelPreviewUrl('9')).toBe(
    'https://player.example/#/?embedprofile=preview&capabilities=contentnavigation,nocontentmessage,responsivedisplay' +
      `&nocontentmessage=There%20is%20no%20content%20in%20this%20zone&orvantiurl=${instance}&appid=9`,
  )
})
