import { useRef, useState } from 'react'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { playlistService } from '~/data/playlists/playlist-service'
import { TextButton } from '~/kit/buttons/text-button'
import { TextLink } from '~/kit/buttons/text-link'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Popover } from '~/kit/overlays/popover'
import { stack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { ListPage } from '~/platform/requests/list-page'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'

type Channels = ListPage<{ id: string; name: string }>

/** How many channels use a template. A tap names those that changed last. */
export function RazTemplateChannelCount({ deviceTemplate }: { deviceTemplate: DeviceTemplate }) {
  const { totalChannels = 0 } = deviceTemplate
  const button = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const [templateChannels, setTemplateChannels] = useState<Channels>()
  if (totalChannels === 0) return '-'
  const count = itemCount(totalChannels, 'channel')
  return (
    <>
      <TextButton
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={(event) => {
          button.current = event.currentTarget
          setIsOpen(true)
        }}
      >
        {count}
      </TextButton>
      <Popover
        show={isOpen}
        onClose={() => setIsOpen(false)}
        triggerRef={button}
        title={t('TEMPLATES.LABELS.USED_BY', 'Channels with this template')}
      >
        {templateChannels ? (
          <TemplateChannels channels={templateChannels} total={totalChannels} />
        ) : (
          <LoadingChannels templateId={deviceTemplate.id} onUpdate={setTemplateChannels} />
        )}
      </Popover>
    </>
  )
}

function LoadingChannels({ templateId, onUpdate }: { templateId: string; onUpdate: (channels: Channels) => void }) {
  const { hasFailed, reload } = useLoaded(
    () => playlistService.getChannelsByTemplates([templateId]),
    (channels) => channels && onUpdate(channels),
  )
  if (!hasFailed) return <SkeletonText width={200} />
  return <LoadFailure text={t('TEMPLATES.ERRORS.CHANNELS', 'These channels didn’t load.')} onTryAgain={reload} />
}

function TemplateChannels({ channels: { items }, total }: { channels: Channels; total: number }) {
  const remaining = total - items.length
  return (
    <ul className={stack}>
      {items.map(({ id, name }) => (
        <li key={id}>
          <TextLink href={routerService.getHref('channels.edit', { id }) ?? undefined} text={readableName(name)} />
        </li>
      ))}
      {remaining > 0 && <li>{t('TEMPLATES.LABELS.MORE_CHANNELS', 'and {{count}} more', { count: remaining })}</li>}
    </ul>
  )
}
