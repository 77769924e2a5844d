import { EmptyState } from '~/kit/lists/states/empty-state'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'

interface Props {
  /** It is there, but others look after it. */
  isRefused: boolean
  isGone: boolean
  hasFailed: boolean
  goneTitle: string
  onTryAgain(): void
}

/** Stands in place of settings that can't be changed, or not yet. */
export function MissingSpace({ isRefused, isGone, hasFailed, goneTitle, onTryAgain }: Props) {
  if (isRefused)
    return (
      <EmptyState
        size="big"
        imageSrc="images/lgcta/no-permissions.svg"
        title={t('CHANNELS.EDITOR.REFUSED', 'There is nothing that you can change here')}
        text={t('SPACES.EDITOR.REFUSED_HINT', 'Whoever runs it can give you the right to.')}
      />
    )
  if (isGone) return <EmptyState size="big" role="alert" imageSrc="images/lgcta/404.svg" title={goneTitle} />
  if (hasFailed)
    return <LoadFailure title={t('COMMON.ERRORS.PAGE_NOT_LOADED', 'This page didn’t load')} onTryAgain={onTryAgain} />
  return <LoadingForm />
}
