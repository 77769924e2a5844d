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
  const [typedSize, setTypedSize] = useState<TypedSize>({})
  const endpoints = useEndpoints(options)
  const isShown = useIsShownByChannels(content?.id)

  const sizes = Object.entries(resolutionMenu).filter(([, { isByChannel }]) => !isByChannel || isShown)
  const [chosenKey, resolution] = sizes.find(([key]) => key === resolutionKey) ?? sizes[0] ?? ['', usualResolution]
  const { chosen: endpoint } = endpoints
  const isTurned = orientation === 'portrait'
  const canTurn = !(isResolutionEnabled ? resolution : endpoint)?.disableOrientation

  const describe = (turned: Orientation, sizeKey: string, place: Endpoint | undefined): PreviewSettings => ({
    orientation: turned,
    ...(isResolutionEnabled && { resolution: resolutionMenu[sizeKey] }),
    ...(place && { endpoint: place }),
  })
  const tell = useEffectEvent((...chosen: Parameters<typeof describe>) => onChange?.(describe(...chosen)))
  const isReady = !isEndpointEnabled || endpoint !== undefined
  useEffect(() => {
    if (isReady) tell(orientation, chosenKey, endpoint)
  }, [isReady, orientation, chosenKey, endpoint])

  const chooseSize = (key: string) => {
    setResolutionKey(key)
    if (resolutionMenu[key]?.isByChannel) {
      setOrientation('landscape')
      setTypedSize({})
    }
  }
  const takeZone = (zone: FullZone | undefined) => {
    setTypedSize({ width: zone?.width, height: zone?.height })
    const usual = zone?.settings?.defaultPlayoutProperties?.aspectRatio
    if (usual) setAspectRatio(usual)
  }
  return (
    <div className={styles.preview}>
      <div role="toolbar" aria-label={t('LIBRARY.LABELS.PREVIEW', 'Preview')} className={styles.toolbar}>
        {isEndpointEnabled && <EndpointMenuButton {...endpoints} />}
        {isResolutionEnabled && <SizeMenu sizes={sizes} chosenKey={chosenKey} onChoose={chooseSize} />}
        {showAspectRatio && <FitMenu usual={defaultAspectRatio} value={aspectRatio} onChange={setAspectRatio} />}
        {canTurn && (
          <Button
            category="blind"
            size="small"
            icon={RotateCw}
            aria-pressed={isTurned}
            onClick={() => setOrientation(isTurned ? 'landscape' : 'portrait')}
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
            onClick={() => onChange?.({ ...describe(orientation, chosenKey, endpoint), fullscreen: true })}
          />
        )}
      </div>
      {isResolutionEnabled && resolution.isByChannel && (
        <ChannelSize key={content?.id} contentId={content?.id} onZone={takeZone} />
      )}
      {isResolutionEnabled && resolution.isEditable && (
        <SizeFields usual={resolution} value={typedSize} onChange={setTypedSize} />
      )}
      {children && (
        <PreviewStage
          resolution={resolution}
          isTurned={isTurned}
          customSize={typedSize}
          aspectRatio={resolution.itemAspectRatio ?? (aspectRatio || defaultAspectRatio || 'none')}
        >
          {children}
        </PreviewStage>
      )}
    </div>
  )
}

const usualResolution: ShownSize = { name: '', icon: '', disableOrientation: true }

interface SizeMenuProps {
  sizes: readonly [key: string, size: ShownSize][]
  chosenKey: string
  onChoose(key: string): void
}

const SizeMenu = ({ sizes, chosenKey, onChoose }: SizeMenuProps) => (
  <Menu
    title={t('LIBRARY.LABELS.PREVIEW_SIZE', 'Size of the preview')}
    items={sizes.map(([value, { name, icon, width, height, isResponsive, isEditable, isByChannel }]) => ({
      value,
      label: name,
      icon,
      hint: width && !isResponsive && !isEditable && !isByChannel ? `${width} × ${height}` : undefined,
      isSelected: value === chosenKey,
    }))}
    onAction={onChoose}
  >
    <Button category="blind" size="small" dropdown>
      {sizes.find(([key]) => key === chosenKey)?.[1].name}
    </Button>
  </Menu>
)

interface FitMenuProps {
  /** What the first entry stands for. */
  usual: string | undefined
  value: string | undefined
  onChange(aspectRatio: string | undefined): void
}

/** How the content lies in its frame. */
function FitMenu({ usual, value, onChange }: FitMenuProps) {
  const ratios = getAspectRatioMenu({ defaultAspectRatio: usual })
  const chosenKey = Object.keys(ratios).find((key) => value && ratios[key]?.value === value) ?? 'default'
  return (
    <Menu
      title={t('PLAYOUT.LABELS.ASPECT_RATIO', 'Aspect ratio')}
      items={Object.entries(ratios).map(([key, { name }]) => ({
        value: key,
        label: name,
        isSelected: key === chosenKey,
      }))}
      onAction={(key) => onChange(ratios[key]?.value)}
    >
      <Button category="blind" size="small" dropdown>
        {ratios[chosenKey]?.name}
      </Button>
    </Menu>
  )
}

interface TypedSize {
  width?: number
  height?: number
}

interface SizeFieldsProps {
  /** Holds as long as nobody types another one. */
  usual: ShownSize
  value: TypedSize
  onChange(size: TypedSize): void
}

const SizeFields = ({ usual, value, onChange }: SizeFieldsProps) => (
  <div className={styles.choices}>
    {(['width', 'height'] as const).map((side) => (
      <NumberField
        key={side}
        label={side === 'width' ? t('COMMON.LABELS.WIDTH', 'Width') : t('COMMON.LABELS.HEIGHT', 'Height')}
        value={value[side] || (usual[side] ?? null)}
        onChange={(length) => onChange({ ...value, [side]: length ?? undefined })}
        min={1}
        max={longestSide}
        format={{ useGrouping: false }}
      />
    ))}
  </div>
)

/** Pixels. No display is larger. */
const longestSide = 16_000
