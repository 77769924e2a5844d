/*
 * Builds the addresses at which the web player previews a device or a channel. Both methods fill a
 * template with the player's address, the user's instance and an id, and hand it to `withTokens`,
 * which adds the session's tokens if there are some. The parameters stand behind the "#", a part
 * that browsers don't send to the server.
 */
import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import { configurationService } from '~/platform/requests/configuration-service'
import { authorizationService } from '~/platform/session/authorization-service'
import type { TokenSet } from '~/platform/session/login-record'
import { t } from '~/platform/texts/texts'

type PreviewTokens = Pick<TokenSet, 'accessToken' | 'refreshToken' | 'idToken'>

/** Where the web player shows what a device or a channel shows. The addresses carry the tokens: never log them. */
export const previewHelper = {
  getDevicePreviewUrl: (deviceId: string | number, tokens?: PreviewTokens): Address =>
    withTokens(
      address`${player()}/#/tv/previewappdisplay?preview=true&orvantiurl=${instance()}&deviceguid=${deviceId}`,
      tokens,
    ),

  getChannelPreviewUrl(channelId: string | number, tokens?: PreviewTokens): Address {
    const emptyText = t('DEVICES.PREVIEW.NO_CONTENT', 'There is no content in this zone')
    return withTokens(
      address`${player()}/#/?embedprofile=preview&capabilities=contentnavigation,nocontentmessage,responsivedisplay&nocontentmessage=${emptyText}&orvantiurl=${instance()}&appid=${channelId}`,
      tokens,
    )
  },
}

const player = configurationService.getPWAUrl
/**
 * Read anew for each address, as another user may have signed in. Without a user the parameter
 * stays, but empty.
 */
const instance = () => authorizationService.getCurrentUser()?.instanceUrl ?? ''

const withTokens = (preview: Address, tokens: PreviewTokens | undefined): Address => {
  if (!tokens) return preview
  // Picked by name, so that a caller who passes a whole `TokenSet` puts nothing else of it into
  // the address.
  const { accessToken, idToken, refreshToken } = tokens
  return withQuery(preview, criteriaHelper.createQueryParamsURL({ accessToken, idToken, refreshToken }))
}
