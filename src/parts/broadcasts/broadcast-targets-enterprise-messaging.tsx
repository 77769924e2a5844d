import { useState } from 'react'
import { Select } from '~/kit/fields/select'
import { FoldingSection } from '~/kit/layout/folding-section'
import { wideStack } from '~/kit/styles/arranging.css'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'

/**
 * Which chats a broadcast goes to. No service takes them yet, so whoever chose some would wait in vain: the editor of
 * broadcasts leaves it out.
 */
export function BroadcastTargetsEnterpriseMessaging() {
  const [type, onTypeChange] = useState<'None' | 'Specific'>('None')
  return (
    <div className={wideStack}>
      <Select
        label={t('BROADCASTS.LABELS.MESSENGER', 'Enterprise Messaging')}
        options={[
          { value: 'None', label: t('BROADCASTS.CHATS.NONE', 'None') },
          { value: 'Specific', label: t('BROADCASTS.CHATS.SPECIFIC', 'Specific Enterprise Messaging') },
        ]}
        value={type}
        onChange={onTypeChange}
      />
      {type === 'Specific' && (
        <FoldingSection isOpenAtFirst title={t('BROADCASTS.CHATS.TITLE', 'Chats')} summary={itemCount(0, 'chat')}>
          {t('BROADCASTS.CHATS.EMPTY', 'There are no chats to choose from.')}
        </FoldingSection>
      )}
    </div>
  )
}
