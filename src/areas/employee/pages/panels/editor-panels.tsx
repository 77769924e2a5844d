import { History, MessageCircle, Send, TextQuote } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import type { ArticleType } from '~/data/pages/article-posts'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Drawer } from '~/kit/overlays/drawer'
import { mediaQueries } from '~/kit/styles/tokens'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { t } from '~/platform/texts/texts'
import { type EditorPlace, type PanelName, useEditing } from '../editor/editing'
import { panel as panelStyle } from '../editor/editor.css'
import { PostTranslationsPanel } from '../languages/post-translations-panel'
import { TranslationsSettingsEntry } from '../languages/translations-settings-entry'
import { PublishingPanel } from '../publishing/publishing-panel'
import { VersionHistoryPanel } from '../versions/version-history-panel'
import { DetailsPanel } from './details-panel'
import { InteractionPanel } from './interaction-panel'
import { PanelEntry } from './panel-entry'
import { PanelFrame, type PanelProps } from './panel-frame'
import { drawer } from './panels.css'

interface Surroundings extends Pick<EditorPlace, 'panel'> {
  postType: ArticleType
  isWide: boolean
}

/** Pages begin with their panel where there is room for it. */
export function getOpenPanel({ panel, postType, isWide }: Surroundings): PanelName | undefined {
  if (panel === 'none') return undefined
  return panel ?? (isWide && postType === 'page' ? 'list' : undefined)
}

/** What stands beside the text, and on a phone above it. */
export function EditorPanels({ panel }: Pick<EditorPlace, 'panel'>) {
  const { postType, show } = useEditing()
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const open = getOpenPanel({ panel, postType, isWide })
  const close = () => show({ panel: 'none' })
  const shown = open && (
    <OpenPanel
      key={open}
      name={open}
      onClose={close}
      onBack={open === 'list' ? undefined : () => show({ panel: 'list' })}
    />
  )
  if (isWide) return shown && <aside className={panelStyle}>{shown}</aside>
  return (
    <Drawer
      show={shown !== undefined}
      onClose={close}
      className={drawer}
      showCloseButton={false}
      aria-label={t('COMMON.LABELS.SETTINGS', 'Settings')}
    >
      {shown}
    </Drawer>
  )
}

const PanelList = observer(function PanelList({ onClose }: PanelProps) {
  const { languages, post, details, show } = useEditing()
  const { NotPublished, Published, Scheduled, Expired } = PagesEnums.PublishStatus
  const states = {
    [NotPublished]: t('EMPLOYEEAPP.PAGES.STATES.DRAFT', 'Draft'),
    [Published]: t('EMPLOYEEAPP.PAGES.STATES.PUBLISHED', 'Published'),
    [Scheduled]: t('EMPLOYEEAPP.PAGES.STATES.SCHEDULED', 'Scheduled'),
    [Expired]: t('EMPLOYEEAPP.PAGES.STATES.EXPIRED', 'Expired'),
  }
  const places = details.fields.feedIds.length
  const open = (panel: PanelName) => () => show({ panel })
  return (
    <PanelFrame title={t('COMMON.LABELS.SETTINGS', 'Settings')} onClose={onClose}>
      <ul>
        <PanelEntry
          icon={TextQuote}
          name={t('EMPLOYEEAPP.PAGES.DETAILS.TITLE', 'Details')}
          state={
            places > 0
              ? t('EMPLOYEEAPP.PAGES.DETAILS.STATE', 'In {{count | one: # place | other: # places}}', { count: places })
              : t('EMPLOYEEAPP.PAGES.DETAILS.NO_PLACE', 'No place yet')
          }
          onClick={open('details')}
        />
        <TranslationsSettingsEntry variations={languages.variations} onClick={open('languages')} />
        <PanelEntry
          icon={Send}
          name={t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.TITLE', 'Publishing')}
          state={states[post.publishStatus ?? NotPublished]}
          onClick={open('publishing')}
        />
        <PanelEntry
          icon={MessageCircle}
          name={t('EMPLOYEEAPP.PAGES.INTERACTION.TITLE', 'Interaction')}
          state={t('EMPLOYEEAPP.PAGES.INTERACTION.STATE', 'Reactions, comments, sharing')}
          onClick={open('interaction')}
        />
        <PanelEntry
          icon={History}
          name={t('EMPLOYEEAPP.PAGES.HISTORY.TITLE', 'Versions')}
          state={t('EMPLOYEEAPP.PAGES.HISTORY.STATE', 'What people could read earlier')}
          onClick={open('versions')}
        />
      </ul>
    </PanelFrame>
  )
})

function OpenPanel({ name, ...panel }: PanelProps & { name: PanelName }) {
  const Panel = panels[name]
  return <Panel {...panel} />
}

const panels: Record<PanelName, ComponentType<PanelProps>> = {
  list: PanelList,
  details: DetailsPanel,
  languages: PostTranslationsPanel,
  publishing: PublishingPanel,
  interaction: InteractionPanel,
  versions: VersionHistoryPanel,
}
