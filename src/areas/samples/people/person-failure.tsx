/*
 * Explains why a person isn't shown and offers the one step that makes sense. Somebody who no
 * longer exists leads back to the list, any other failure to another try, which the caller carries
 * out.
 */
import { EmptyState } from '~/kit/lists/states/empty-state'
import { RequestFailure } from '~/platform/requests/request-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  failure: unknown
  onTryAgain: () => void
}

/** Stands in place of a person who didn't load. */
export function PersonFailure({ failure, onTryAgain }: Props) {
  // The type is checked first because failure may be anything that was thrown. A status of 500 or
  // a plain Error therefore counts as worth trying again.
  const isGone = failure instanceof RequestFailure && failure.error.status === 404
  return (
    <div role="alert">
      {isGone ? (
        <EmptyState
          size="big"
          imageSrc="images/lgcta/404.svg"
          title={t('SAMPLES.PERSON.GONE', 'This person isn’t here any more')}
          buttonText={t('SAMPLES.PERSON.ALL_PEOPLE', 'See everybody')}
          onButtonClick={() => void routerService.navigate('samplelayouts.people')}
        />
      ) : (
        <EmptyState
          size="big"
          imageSrc="images/lgcta/guy-falling-into-a-box.svg"
          title={t('SAMPLES.PERSON.FAILED', 'This person didn’t load')}
          text={t('SAMPLES.PERSON.FAILED_HINT', 'Check your connection, then try again.')}
          buttonText={t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          onButtonClick={onTryAgain}
        />
      )}
    </div>
  )
}
