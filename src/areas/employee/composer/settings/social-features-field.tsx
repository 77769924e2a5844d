import { useQuery } from '@tanstack/react-query'
import { observer } from 'mobx-react-lite'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { WrittenPost } from '~/data/posts/writing/written-post'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Select } from '~/kit/fields/select'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ovQueryClient } from '~/parts/screens/query-client'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { buildSocialFeatureOptions, type SocialFeature } from './social-feature-options'

/** Whether people may react, comment and share, as far as the post's places leave that to its author. */
export const SocialFeaturesField = observer(function SocialFeaturesField({ post }: { post: WrittenPost }) {
  const { data, isPending, refetch } = useFeedSocialFeatures({ feedIds: post.feeds.map(({ id }) => id) })
  if (isPending) return <Skeleton height={220} />
  if (!data) {
    return (
      <LoadFailure
        text={t(
          'EMPLOYEEAPP.SHAREBOX.ERRORS.SOCIAL',
          'What people may do with it couldn’t be read. It will be as usual there.',
        )}
        onTryAgain={() => void refetch()}
      />
    )
  }
  const options = buildSocialFeatureOptions(data, post.kind === 'event')
  const labels: Record<SocialFeature, string> = {
    reaction: t('EMPLOYEEAPP.SHAREBOX.LABELS.REACTIONS', 'Reactions'),
    comment: t('EMPLOYEEAPP.SHAREBOX.LABELS.COMMENTS', 'Comments'),
    share: t('EMPLOYEEAPP.SHAREBOX.LABELS.SHARE', 'Share'),
  }
  return (
    <div className={wideStack} role="group" aria-label={t('EMPLOYEEAPP.SHAREBOX.LABELS.SOCIAL', 'Social features')}>
      {(['reaction', 'comment', 'share'] as const).map((feature) => {
        const [inherited] = options[feature]
        const chosen = options[feature].find(({ value }) => value === post.social[feature]?.choice)
        return (
          inherited && (
            <Select
              key={feature}
              label={labels[feature]}
              options={options[feature]}
              disabled={options[feature].length === 1}
              value={(chosen ?? inherited).value}
              onChange={(choice) =>
                change(post, { social: { ...post.social, [feature]: { choice, isOn: choice === 'On' } } })
              }
            />
          )
        )
      })}
    </div>
  )
})

const useFeedSocialFeatures = ({ feedIds }: { feedIds: string[] }) =>
  useQuery(
    {
      queryKey: ['socialFeatures', feedIds],
      queryFn: () => Promise.all(feedIds.map((id) => feedConfigurationClient.getFeedConfiguration(id))),
    },
    ovQueryClient,
  )
