import { useEffect } from 'react'
import type { ReactionSummary } from '~/data/posts/post'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { UserListItem } from '~/kit/lists/items/list-item'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { useReactions } from '~/parts/posts/cache/reactions'
import { LoadFailure } from '~/parts/screens/load-failure'
import { MicroProfile } from '~/parts/users/micro-profile'
import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { ReactionIcon } from './reaction-icon'
import { countReactions, findReaction } from './reaction-options'
import * as styles from './reactions-modal.css'

interface Props {
  /** The id of the post or the comment. */
  contentId: string
  counters: ReactionSummary['counters']
  show: boolean
  onClose(): void
}

/** Who reacted, all together and by what they feel. */
export function ReactionsModal({ contentId, counters, show, onClose }: Props) {
  const total = countReactions(counters)
  const types = ['', ...counters.map(({ reactionType }) => reactionType)]
  return (
    <Modal show={show} onClose={onClose} size="small">
      <ModalHeader>{t('COMMON.SOCIAL.REACTIONS', 'Reactions')}</ModalHeader>
      <ModalBody isTall>
        <Tabs>
          <TabList aria-label={t('COMMON.SOCIAL.REACTIONS', 'Reactions')}>
            <Tab>{t('COMMON.SOCIAL.ALL', 'All {{total}}', { total: formatCompactCount(total) })}</Tab>
            {counters.map(({ reactionType, count }) => (
              <Tab key={reactionType}>
                <span className={styles.tab}>
                  <ReactionIcon reaction={reactionType} size={18} aria-label={findReaction(reactionType).title} />
                  {formatCompactCount(count)}
                </span>
              </Tab>
            ))}
          </TabList>
          <TabPanels>
            {types.map((reactionType) => (
              <TabPanel key={reactionType} className={styles.people}>
                <People contentId={contentId} reactionType={reactionType} />
              </TabPanel>
            ))}
          </TabPanels>
        </Tabs>
      </ModalBody>
    </Modal>
  )
}

function People({ contentId, reactionType }: { contentId: string; reactionType: string }) {
  const { data, isLoading, isError, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } = useReactions({
    contentId,
    reactionType,
    isOpen: true,
  })
  const hasFailedBelow = isError && data !== undefined
  useEffect(() => {
    if (hasFailedBelow) notificationHelper.showError(failure())
  }, [hasFailedBelow])

  if (isLoading) return <SkeletonText width="60%" />
  if (!data) return <LoadFailure text={failure()} onTryAgain={() => void refetch()} />
  return (
    <>
      <ul>
        {data.items.map(({ userId, userName, reactionType: reaction }) => (
          <li key={userId} className={styles.person}>
            <UserListItem
              id={userId}
              name={userName}
              onClick={(id) => void userProfileHelper.goToUserProfile(id)}
              renderMicroProfile={(id) => <MicroProfile userId={id} show isCentered={false} align="bottom" />}
            />
            {reaction && <ReactionIcon reaction={reaction} aria-label={findReaction(reaction).title} />}
          </li>
        ))}
      </ul>
      {hasNextPage && (
        <Button category="blind" size="small" loading={isFetchingNextPage} onClick={() => void fetchNextPage()}>
          {t('COMMON.ACTIONS.SHOW_MORE', 'Show more')}
        </Button>
      )}
    </>
  )
}

const failure = () => t('COMMON.SOCIAL.REACTIONS_MODAL_ERROR', 'We can’t say who reacted at the moment.')
