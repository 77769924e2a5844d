import { useMutation, useQuery } from '@tanstack/react-query'
import type { SocialChoices, SocialSettings } from '~/data/posts/post'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Select } from '~/kit/fields/select'
import { wideStack } from '~/kit/styles/arranging.css'
import { getAsAbove } from '~/parts/feeds/social-names'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ovQueryClient } from '~/parts/screens/query-client'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'
import { PanelFrame, type PanelProps } from './panel-frame'

type Name = keyof SocialChoices

/** What readers may do with a post. */
export function InteractionPanel(panel: PanelProps) {
  const { postId } = useEditing()
  const { data: configuration, isError, refetch } = usePostConfiguration(postId)
  const { mutate: update } = useUpdatePostConfiguration()
  const names: [Name, string][] = [
    ['reaction', t('EMPLOYEEAPP.POSTS.LABELS.CAN_REACT', 'People can react')],
    ['comment', t('EMPLOYEEAPP.POSTS.LABELS.CAN_COMMENT', 'People can comment')],
    ['share', t('EMPLOYEEAPP.POSTS.LABELS.CAN_SHARE', 'People can share it')],
  ]
  return (
    <PanelFrame {...panel} title={t('EMPLOYEEAPP.PAGES.INTERACTION.TITLE', 'Interaction')}>
      {isError && !configuration ? (
        <LoadFailure onTryAgain={() => void refetch()} />
      ) : (
        <div className={wideStack} aria-busy={!configuration}>
          {names.map(([name, label]) =>
            configuration ? (
              <PostSettingSelect
                key={name}
                label={label}
                value={configuration[name]}
                onChange={(value) => update({ id: postId, configuration: { [name]: value } })}
              />
            ) : (
              <Skeleton key={name} height={76} />
            ),
          )}
        </div>
      )}
    </PanelFrame>
  )
}

interface SettingProps {
  label: string
  value: SocialSettings[Name] | undefined
  onChange(value: 'Undefined' | 'On' | 'Off'): void
}

/** Follows what stands above the post, unless its authors want otherwise. Somebody above may have settled it for good. */
function PostSettingSelect({ label, value: setting, onChange }: SettingProps) {
  const { value = 'Undefined', defaultValue = 'On', currentValue = 'On' } = setting ?? {}
  const shown = { AlwaysOn: 'On', AlwaysOff: 'Off', On: 'On', Off: 'Off', Undefined: 'Undefined' } as const
  const isSettled = currentValue === 'AlwaysOn' || currentValue === 'AlwaysOff'
  return (
    <Select
      label={label}
      hint={isSettled && t('EMPLOYEEAPP.PAGES.INTERACTION.SETTLED', 'Settled for all posts.')}
      disabled={isSettled}
      options={[
        getAsAbove(defaultValue),
        { value: 'On', label: t('COMMON.ACTIONS.ON', 'On') },
        { value: 'Off', label: t('COMMON.ACTIONS.OFF', 'Off') },
      ]}
      value={shown[isSettled ? currentValue : value]}
      onChange={onChange}
    />
  )
}

const keyOf = (postId: string) => ['posts', 'configuration', postId]

const usePostConfiguration = (postId: string) =>
  useQuery({ queryKey: keyOf(postId), queryFn: () => contentFeedService.getPostConfiguration(postId) })

interface Change {
  id: string
  configuration: SocialChoices
}

/** Shows at once, and as it was when that fails. */
function useUpdatePostConfiguration() {
  return useMutation({
    mutationFn: async ({ id, configuration }: Change) => contentFeedService.updatePostConfiguration(id, configuration),
    async onMutate({ id, configuration }) {
      await ovQueryClient.cancelQueries({ queryKey: keyOf(id) })
      ovQueryClient.setQueryData<SocialSettings>(keyOf(id), (before) => before && withChoices(before, configuration))
    },
    onError: (failure) => tellFailure(failure),
    // It also says what holds now.
    onSettled: (_, __, { id }) => void ovQueryClient.invalidateQueries({ queryKey: keyOf(id) }),
  })
}

const withChoices = (settings: SocialSettings, choices: SocialChoices): SocialSettings => {
  const changed = Object.entries(choices).map(([name, value]) => [name, { ...settings[name as Name], value }])
  return { ...settings, ...Object.fromEntries(changed) }
}
