import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { RequestFailure } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

interface Props {
  failure: unknown
  /** Of the list of people, for whoever may see it. */
  allHref?: string
  onTryAgain: () => void
}

/** Stands in place of a person who didn't load. */
export function PersonFailure({ failure, allHref, onTryAgain }: Props) {
  const isGone = failure instanceof RequestFailure && failure.error.status === 404
  return (
    <div role="alert">
      {isGone ? (
        <EmptyState
          size="big"
          imageSrc="images/lgcta/404.svg"
          title={t('USERS.PROFILE.GONE', 'This person isn’t here anymore')}
        >
          {allHref && <Button href={allHref}>{t('USERS.PROFILE.ALL_PEOPLE', 'See everybody')}</Button>}
        </EmptyState>
      ) : (
        <EmptyState
          size="big"
          imageSrc="images/lgcta/guy-falling-into-a-box.svg"
          title={t('USERS.PROFILE.FAILED', 'This person didn’t load')}
          text={t('USERS.PROFILE.FAILED_HINT', 'Check your connection, then try again.')}
          buttonText={t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          onButtonClick={onTryAgain}
        />
      )}
    </div>
  )
}
