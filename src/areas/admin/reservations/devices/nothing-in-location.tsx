import type { ReactNode } from 'react'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  /** Whether all locations are listed. Otherwise there may be some elsewhere, also below the chosen one. */
  isEverywhere: boolean
  title: string
  /** What would be here, and how it comes. */
  text: string
  children?: ReactNode
}

/** Stands where no device or sensor belongs to the chosen location. */
export function NothingInLocation({ isEverywhere, title, text, children }: Props) {
  const image = 'images/iot/driver-cta.svg'
  if (isEverywhere) {
    return (
      <EmptyState imageSrc={image} title={title} text={text}>
        {children}
      </EmptyState>
    )
  }
  return (
    <EmptyState
      imageSrc={image}
      title={title}
      text={t('RESERVATIONS.DEVICES.ONLY_HERE', 'Those of locations below this one are not listed here.')}
      buttonText={t('LOCATIONS.LABELS.ALL', 'All Locations')}
      onButtonClick={() => void routerService.changeParameters({ location: null })}
    />
  )
}
