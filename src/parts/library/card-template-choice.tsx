import { X } from 'lucide-react'
import type { CardTemplate } from '~/data/library/content'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { CardRow } from '~/kit/layout/card'
import { Thumbnail } from '~/kit/media/thumbnail'
import { row } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

interface Props {
  /** What the cards are made of. */
  title: string
  /** Null for the usual one. */
  template: { id: string; name?: string; iconUrl?: string } | null
  onChange(template: CardTemplate | null): void
}

/** In a list: as what kind of card some posts are shown. */
export function CardTemplateChoice({ title, template, onChange }: Props) {
  const choose = async () => {
    const chosen = await modalService.ask({
      component: 'brandQuickPostTemplateModal',
      size: 'brand-quick-post-template',
      resolve: { model: { postTemplate: template ?? undefined } },
    })
    if (chosen) onChange(chosen)
  }
  return (
    <CardRow
      picture={<Thumbnail size={48} imageSrc={template?.iconUrl} kind="story" />}
      title={title}
      subtitle={template ? (template.name ?? template.id) : t('LIBRARY.TEMPLATES.USUAL', 'As usual')}
    >
      <span className={row}>
        <Button
          category="blind"
          size="small"
          aria-label={t('LIBRARY.TEMPLATES.CHOOSE_FOR', 'Choose a card template: {{title}}', { title })}
          onClick={() => void choose()}
        >
          {template ? t('COMMON.ACTIONS.CHANGE', 'Change') : t('COMMON.ACTIONS.CHOOSE', 'Choose')}
        </Button>
        {template && (
          <IconButton
            icon={X}
            category="iconNeutral"
            size="small"
            iconA11yMessage={t('LIBRARY.TEMPLATES.REMOVE_FROM', 'No card template: {{title}}', { title })}
            onClick={() => onChange(null)}
          />
        )}
      </span>
    </CardRow>
  )
}
