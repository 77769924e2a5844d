import { Copy } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Channel } from '~/data/channels/channel'
import { isPropertyOn } from '~/data/locations/network-properties'
import { networkService } from '~/data/locations/network-service'
import { Input, InputActionButton } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { copyLink } from '~/platform/browser/copy-link'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { createPublicLink } from './public-link'

/** Shares a channel with everybody, where the current location lets people do so. */
export function PublicLinkField({ channel }: { channel: Channel }) {
  const { result: isAllowed = false } = useLoaded(readWhetherAllowed)
  return isAllowed && <LinkSwitch channel={channel} />
}

const LinkSwitch = observer(function LinkSwitch({ channel }: { channel: Channel }) {
  const [link] = useState(() => createPublicLink(channel))
  const { url } = link
  return (
    <PageSection title={t('CHANNELS.SHARING.TITLE', 'Public link')}>
      <Switch
        label={t('CHANNELS.SHARING.SWITCH', 'Share this channel publicly')}
        hint={t('CHANNELS.SHARING.HINT', 'Whoever has the link sees what plays, without signing in.')}
        checked={link.isOn}
        disabled={link.isChanging}
        onChange={(isOn) => void link.sharingLinkClick(isOn)}
      />
      {url && (
        <Input aria-label={t('CHANNELS.SHARING.TITLE', 'Public link')} value={url} readOnly dir="ltr">
          <InputActionButton
            orientation="right"
            icon={Copy}
            aria-label={t('COMMON.ACTIONS.COPY_LINK', 'Copy link')}
            onClick={() => void copyLink(url)}
          />
        </Input>
      )}
    </PageSection>
  )
})

const readWhetherAllowed = () =>
  networkService
    .getProperties(String(sessionService.getUserSession().currentNetworkId ?? ''))
    .map(({ properties }) => isPropertyOn(properties, 'channels.public.share'))
