import { Maximize, RotateCw } from 'lucide-react'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import {
  getAspectRatioMenu,
  getResolutionMenu,
  type Endpoint,
  type ShownSize,
  type ResolutionMenu,
} from '~/data/library/editing/preview-menus'
import type { FullZone } from '~/data/playlists/device-template'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { NumberField } from '~/kit/fields/number-field'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import { EndpointMenuButton, useEndpoints } from './preview-endpoints'
import { ChannelSize, useIsShownByChannels } from './preview-channel'
import { PreviewStage } from './preview-stage'
import * as styles from './preview-toolbar.css'

export interface PreviewOptions {
  /** By the key in the menu. The first one unless given. */
  resolutionName?: string
  orientation?: Orientation
  /** Offers how the content lies in its frame, which is of use for pictures and films. */
  showAspectRatio?: boolean
  defaultAspectRatio?: string
  isResolutionEnabled?: boolean
  /** Offers the places where readers see the content. */
  isEndpointEnabled?: boolean
  excludeEndpoints?: readonly string[]
  endpointName?: string
}

type Orientation = 'landscape' | 'portrait'

export interface PreviewSettings {
  /** "portrait" once it was turned, whatever it was before. */
  orientation: Orientation
  resolution?: ShownSize
  endpoint?: Endpoint
  /** Said once for each time that somebody wants it. */
  fullscreen?: true
}

interface Props {
  /** What is shown. A stored one can be seen as the channels show it that have it. */
  content?: { id?: string }
  /** From `getResolutionMenu`; it may begin with a channel's zone. */
  resolutionMenu?: ResolutionMenu
  /** How the content lies in its frame, until somebody chooses. */
  aspectRatio?: string
  options?: PreviewOptions
  onChange?(settings: PreviewSettings): void
  /** One element, which fills the frame. Without it there is only the toolbar, for a host that has a frame of its own. */
  children?: ReactNode
}

/** A preview in the size of what it will be seen on, made to fit, and what people choose about that. */
export function ClmPreviewToolbarEditor({
  content,
  resolutionMenu = getResolutionMenu(),
  aspectRatio: givenAspectRatio,
  options = {},
  onChange,
  children,
}: Props) {
  const { showAspectRatio = false, defaultAspectRatio, isResolutionEnabled = true, isEndpointEnabled = false } = options
  const [resolutionKey, setResolutionKey] = useState(options.resolutionName)
  const [orientation, setOrientation] = useState<Orientation>(options.orientation ?? 'landscape')
  const [aspectRatio, setAspectRatio] = useState(givenAspectRatio)
  const [customSize, setCustomSize] = useState<{ width?: number; height?: number }>({})
  const endpoints = useEndpoints(options)
  const isShown = useIsShownByChannels(content?.id)

  const menu = Object.entries(resolutionMenu).filter(([, { isByChannel }]) => !isByChannel || isShown)
  const [chosenKey, resolution] = menu.find(([key]) => key === resolutionKey) ?? menu[0] ?? ['', usualResolution]

  const report = (turned: Orientation, key: string, place?: Endpoint, fullscreen?: true) =>
    onChange?.({
      orientation: turned,
      ...(isResolutionEnabled && { resolution: resolutionMenu[key] }),
      ...(place && { endpoint: place }),
      ...(fullscreen && { fullscreen }),
    })
  const tell = useEffectEvent(report)
  const { chosen: endpoint } = endpoints
  const canTurn = !(isResolutionEnabled ? resolution : endpoint)?.disableOrientation
  const isReady = !isEndpointEnabled || endpoint !== undefined
  useEffect(() => {
    if (isReady) tell(orientation, chosenKey, endpoint)
  }, [isReady, orientation, chosenKey, endpoint])

  const onResolutionClick = (key: string) => {
    setResolutionKey(key)
    if (resolutionMenu[key]?.isByChannel) {
      setOrientation('landscape')
      setCustomSize({})
    }
  }
  const onZoneChange = (zone: FullZone | undefined) => {
    setCustomSize({ width: zone?.width, height: zone?.height })
    const usual = zone?.settings?.defaultPlayoutProperties?.aspectRatio
    if (usual) setAspectRatio(usual)
  }
  const ratios = getAspectRatioMenu({ defaultAspectRatio })
  const fit = resolution.itemAspectRatio ?? (aspectRatio || defaultAspectRatio || 'none')

  return (
    <div className={styles.preview}>
      <div role="toolbar" aria-label={t('LIBRARY.LABELS.PREVIEW', 'Preview')} className={styles.toolbar}>
        {isEndpointEnabled && <EndpointMenuButton {...endpoints} />}
        {isResolutionEnabled && (
          <Menu
            title={t('LIBRARY.LABELS.PREVIEW_SIZE', 'Size of the preview')}
            items={menu.map(([value, { name, icon, width, height, isResponsive, isEditable, isByChannel }]) => ({
              value,
              label: name,
              icon,
              hint: width && !isResponsive && !isEditable && !isByChannel ? `${width} × ${height}` : undefined,
              isSelected: value === chosenKey,
            }))}
            onAction={onResolutionClick}
          >
            <Button category="blind" size="small" dropdown>
              {resolution.name}
            </Button>
          </Menu>
        )}
        {showAspectRatio && (
          <Menu
            title={t('PLAYOUT.LABELS.ASPECT_RATIO', 'Aspect ratio')}
            items={Object.entries(ratios).map(([key, { name }]) => ({
              value: key,
              label: name,
              isSelected: key === getAspectRatio(ratios, aspectRatio),
            }))}
            onAction={(key) => setAspectRatio(ratios[key]?.value)}
          >
            <Button category="blind" size="small" dropdown>
              {ratios[getAspectRatio(ratios, aspectRatio)]?.name}
            </Button>
          </Menu>
        )}
        {canTurn && (
          <Button
            category="blind"
            size="small"
            icon={RotateCw}
            aria-pressed={orientation === 'portrait'}
            onClick={() => setOrientation(orientation === 'portrait' ? 'landscape' : 'portrait')}
          >
            {t('LIBRARY.ACTIONS.TURN', 'Turn')}
          </Button>
        )}
        {isEndpointEnabled && endpoint?.allowFullscreen && (
          <IconButton
            category="blind"
            size="small"
            icon={Maximize}
            iconA11yMessage={t('LIBRARY.ACTIONS.FULL_SCREEN', 'Show over the whole screen')}
            onClick={() => report(orientation, chosenKey, endpoint, true)}
          />
        )}
      </div>
      {isResolutionEnabled && resolution.isByChannel && (
        <ChannelSize key={content?.id} contentId={content?.id} onZone={onZoneChange} />
      )}
      {isResolutionEnabled && resolution.isEditable && (
        <div className={styles.choices}>
          {(['width', 'height'] as const).map((side) => (
            <NumberField
              key={side}
              label={side === 'width' ? t('COMMON.LABELS.WIDTH', 'Width') : t('COMMON.LABELS.HEIGHT', 'Height')}
              value={customSize[side] || (resolution[side] ?? null)}
              onChange={(length) => setCustomSize({ ...customSize, [side]: length ?? undefined })}
              min={1}
              max={longestSide}
              format={{ useGrouping: false }}
            />
          ))}
        </div>
      )}
      {children && (
        <PreviewStage
          resolution={resolution}
          isTurned={orientation === 'portrait'}
          customSize={customSize}
          aspectRatio={fit}
        >
          {children}
        </PreviewStage>
      )}
    </div>
  )
}

/** Pixels. No display is larger. */
const longestSide = 16_000

const usualResolution: ShownSize = { name: '', icon: '', disableOrientation: true }

const getAspectRatio = (ratios: ReturnType<typeof getAspectRatioMenu>, aspectRatio: string | undefined): string =>
  Object.keys(ratios).find((key) => aspectRatio && ratios[key]?.value === aspectRatio) ?? 'default'
