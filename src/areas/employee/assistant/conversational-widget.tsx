import { Sparkles } from 'lucide-react'
import { type AssistantWish, conversationalHelper } from '~/data/ai/conversational-helper'
import { Button } from '~/kit/buttons/button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import type { Screens } from '~/parts/screens/screen-registry'
import { t } from '~/platform/texts/texts'
import * as styles from './assistant.css'

/** The way to the assistant, with what people often ask. */
export default function ConversationalWidget(properties: Screens['conversationalWidget']) {
  const { color, background, height, mobileHeight, actions = [], size } = properties
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const talk = (wish?: AssistantWish) => void conversationalHelper.openConversationalModal(wish).catch(() => {})
  return (
    <section
      aria-labelledby="ask-the-assistant"
      className={`${styles.banner} ${size === 'large' ? styles.largeBanner : ''}`}
      style={{ '--tint': color, minHeight: isDesk ? height : mobileHeight }}
    >
      <img src={background} alt="" className={styles.bannerPicture} />
      <h2 id="ask-the-assistant" className={styles.bannerTitle}>
        {t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.PLACEHOLDER', 'What would you like to know?')}
      </h2>
      <div className={styles.bannerActions}>
        {actions.map((wish) => (
          <Button key={wish.label} category="blind" size="small" onClick={() => talk(wish)}>
            {wish.label}
          </Button>
        ))}
        <Button category="ai" size="small" icon={Sparkles} onClick={() => talk()}>
          {t('EMPLOYEEAPP.CONVERSATIONAL.ACTIONS.ASK', 'Ask the assistant')}
        </Button>
      </div>
    </section>
  )
}
