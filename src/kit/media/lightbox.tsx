import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { createFailureMessage } from '~/platform/toasts'

export interface LightboxImage {
  url: string
  /** A smaller one that is there already; it shows until the large one has loaded. */
  previewUrl?: string
  caption?: string
  alt?: string
  /** It plays as soon as somebody comes to it; `previewUrl` shows until then. */
  isFilm?: boolean
}

export interface LightboxProps {
  images: readonly LightboxImage[]
  /** The picture on show. */
  index: number
  onIndexChange(index: number): void
  isOpen: boolean
  onClose(): void
  /** How much of the film on show has played, from 0 to 1. */
  onPlayed?(share: number): void
}

/** Pictures and films over the whole screen, one at a time. Its code loads when it first opens. */
export function Lightbox(properties: LightboxProps) {
  const { translate } = useTranslations()
  const [Viewer, setViewer] = useState<ComponentType<LightboxProps>>()
  const { isOpen, onClose } = properties

  const load = useEffectEvent(() => {
    failure.clear()
    import('./lightbox-viewer').then(
      ({ LightboxViewer }) => setViewer(() => LightboxViewer),
      () => {
        failure.show(translate('The pictures didn’t open. Check your connection and try again.'))
        onClose()
      },
    )
  })
  const isMissing = isOpen && !Viewer
  useEffect(() => {
    if (isMissing) load()
  }, [isMissing])

  return Viewer && <Viewer {...properties} />
}

const failure = createFailureMessage()
