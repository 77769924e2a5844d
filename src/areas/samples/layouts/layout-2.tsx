/*
 * Offers three actions in a menu and lists what was chosen, in the order of choosing. Until the
 * first choice an empty state stands in place of the list.
 */
import { Download, Plus, User, Users } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Card, CardRow } from '~/kit/layout/card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import { SampleLoading } from './sample-loading'

/** A page with a button that offers several actions. */
export default function LayoutSamplesControler2() {
  // Holds the values of the actions, not their labels, and may hold one twice: choosing action2
  // two times gives two rows that read "Action 2". That is why rows take their index as key, which
  // stays steady because entries are only added at the end.
  const [chosen, setChosen] = useState<string[]>([])
  const actions = [
    { value: 'action1', label: t('SAMPLES.LAYOUTS.ACTION_1', 'Action 1'), icon: User },
    { value: 'action2', label: t('SAMPLES.LAYOUTS.ACTION_2', 'Action 2'), icon: Download },
    { value: 'action3', label: t('SAMPLES.LAYOUTS.ACTION_3', 'Action 3'), icon: Users },
  ]
  return (
    <SampleLoading>
      <div>
        <Menu items={actions} onAction={(value) => setChosen([...chosen, value])}>
          <Button icon={Plus} dropdown>
            {t('SAMPLES.LAYOUTS.ADD', 'ADD')}
          </Button>
        </Menu>
      </div>
      {chosen.length === 0 ? (
        <EmptyState
          imageSrc="images/smcta/no-content.svg"
          title={t('SAMPLES.LAYOUTS.NOTHING', 'Nothing is here yet')}
          text={t('SAMPLES.LAYOUTS.NOTHING_HINT', 'What you add stands here.')}
        />
      ) : (
        <Card isFlat>
          <ul>
            {chosen.map((value, index) => (
              <CardRow key={index} title={actions.find((action) => action.value === value)?.label} />
            ))}
          </ul>
        </Card>
      )}
    </SampleLoading>
  )
}
