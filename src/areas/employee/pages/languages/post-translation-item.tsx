import { Copy, Ellipsis, Eye, EyeOff, History, RefreshCw, Star, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { articleEditors } from '~/data/pages/article-editors'
import type { Variation } from '~/data/pages/page'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Badge } from '~/kit/feedback/badge'
import { Menu } from '~/kit/overlays/menu'
import { modalService } from '~/platform/dialogs'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { isRecord } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useEditing } from '../editor/editing'
import { nameLanguage } from '~/platform/texts/languages-helper'
import * as styles from './languages.css'

const { Hidden, Visible } = ArticleEnums.VariationVisibility
const { OutOfSync, Error: Failed } = ArticleEnums.SyncStatus

/** One language of a post: how it stands, and what can be done with it. A tap shows its text. */
export const PostTranslationItem = observer(function PostTranslationItem({ variation }: { variation: Variation }) {
  const { languages, variation: shown, isFirst, show } = useEditing()
  const { languageKey } = variation
  const name = nameLanguage(languageKey)
  const isRunning = languages.findRunningArticleJob(variation) !== undefined
  const actions = useActions(variation, name)
  return (
    <li className={styles.item}>
      <Pressable
        className={styles.language}
        aria-current={variation.id === shown?.id || undefined}
        onClick={() => show({ language: languageKey })}
      >
        <span className={styles.name}>{name}</span>
        <VariationState variation={variation} isFirst={isFirst(variation)} isRunning={isRunning} />
      </Pressable>
      {isRunning ? (
        <Button
          category="blind"
          size="small"
          loading={languages.isStoppingJob}
          aria-label={t('TRANSLATIONS.EDITOR.ITEM.STOP', 'Stop translating: {{language}}', { language: name })}
          onClick={() => void languages.stopJob(languageKey)}
        >
          {t('COMMON.ACTIONS.STOP', 'Stop')}
        </Button>
      ) : (
        <Menu
          title={name}
          align="end"
          items={actions}
          onAction={(value) => void actions.find((one) => one.value === value)?.run()}
        >
          <IconButton
            category="iconNeutral"
            size="small"
            icon={Ellipsis}
            iconA11yMessage={t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name })}
          />
        </Menu>
      )}
    </li>
  )
})

interface StateProps {
  variation: Variation
  isFirst: boolean
  isRunning: boolean
}

function VariationState({ variation: { syncStatus, visibility }, isFirst, isRunning }: StateProps) {
  if (isRunning) return <Badge tone="info">{t('TRANSLATIONS.EDITOR.ITEM.RUNNING', 'Being translated')}</Badge>
  if (visibility === Hidden) return <Badge>{t('TRANSLATIONS.EDITOR.ITEM.HIDDEN', 'Hidden')}</Badge>
  if (isFirst) return <span className={styles.note}>{t('TRANSLATIONS.EDITOR.ITEM.FIRST', 'First language')}</span>
  if (syncStatus === Failed) {
    return <Badge tone="bad">{t('TRANSLATIONS.EDITOR.ITEM.FAILED', 'Translation failed')}</Badge>
  }
  if (syncStatus === OutOfSync) return <Badge tone="warn">{t('TRANSLATIONS.EDITOR.ITEM.OUTDATED', 'Out of date')}</Badge>
  return <Badge tone="good">{t('TRANSLATIONS.EDITOR.ITEM.IN_SYNC', 'Up to date')}</Badge>
}

function useActions(variation: Variation, name: string) {
  const { postType, languages, variation: shown, draft, isFirst, show } = useEditing()
  const { id, articleId = '', languageKey, visibility } = variation
  const isHidden = visibility === Hidden
  const first = languages.variations?.primaryVariation?.languageKey ?? ''

  const translateAgain = async () => {
    if (await languages.syncVariations([{ articleId, languageKey }])) show({ language: languageKey })
  }
  const makeFirst = async () => {
    const isSure = await modalService.confirm({
      title: t('TRANSLATIONS.EDITOR.FIRST.TITLE', 'Go on from {{language}}?', { language: name }),
      content: t(
        'TRANSLATIONS.EDITOR.FIRST.TEXT',
        'From now on, the other languages are translated from it, and not from {{before}}.',
        { before: escapeHtml(nameLanguage(first)) },
      ),
      confirmLabel: t('TRANSLATIONS.EDITOR.FIRST.CONFIRM', 'Go on from it'),
    })
    if (isSure) await languages.setPrimaryVariation(languageKey)
  }
  const copy = async () => {
    const title = `${variation.title ?? draft.text.title ?? ''} (${name})`.trim()
    const made = await languages.copyVariation({ id, articleId, title })
    if (!made) return
    const copyId = isRecord(made) && typeof made.id === 'string' ? made.id : undefined
    notificationHelper.showInfo(
      t('TRANSLATIONS.EDITOR.COPIED', '“{{title}}” is a draft of its own now.', { title: escapeHtml(title) }),
      undefined,
      undefined,
      copyId === undefined
        ? undefined
        : {
            text: t('COMMON.ACTIONS.OPEN', 'Open'),
            run: () =>
              void (postType === 'page' ? articleEditors.openPageEditor(copyId) : articleEditors.openStoryEditor(copyId)),
          },
    )
  }
  const remove = async () => {
    const isSure = await modalService.confirm({
      title: t('TRANSLATIONS.EDITOR.DELETE.TITLE', 'Delete the text in {{language}}?', { language: name }),
      content: t('TRANSLATIONS.EDITOR.DELETE.TEXT', 'People then read it in another language.'),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    })
    if (!isSure || !(await languages.deleteVariation(articleId))) return
    notificationHelper.showSuccess(
      t('TRANSLATIONS.EDITOR.DELETE.DONE', '{{language}} is deleted.', { language: escapeHtml(name) }),
    )
    if (id === shown?.id) show({ language: '' })
  }

  return [
    ...(isFirst(variation)
      ? []
      : [
          {
            value: 'sync',
            label: t('TRANSLATIONS.EDITOR.ACTIONS.SYNC', 'Translate again'),
            icon: RefreshCw,
            run: translateAgain,
          },
          {
            value: 'visibility',
            label: isHidden
              ? t('TRANSLATIONS.EDITOR.ACTIONS.SHOW', 'Show it to readers')
              : t('TRANSLATIONS.EDITOR.ACTIONS.HIDE', 'Hide it from readers'),
            icon: isHidden ? Eye : EyeOff,
            run: () => languages.updateVisibility({ articleId, visibility: isHidden ? Visible : Hidden }),
          },
          {
            value: 'first',
            label: t('TRANSLATIONS.EDITOR.ACTIONS.FIRST', 'Go on from this language'),
            icon: Star,
            run: makeFirst,
          },
        ]),
    {
      value: 'history',
      label: t('TRANSLATIONS.EDITOR.ACTIONS.HISTORY', 'Older versions'),
      icon: History,
      run: () => show({ language: languageKey, panel: 'versions' }),
    },
    {
      value: 'copy',
      label:
        postType === 'page'
          ? t('TRANSLATIONS.EDITOR.ACTIONS.COPY', 'Copy as a page of its own')
          : t('TRANSLATIONS.EDITOR.ACTIONS.COPY_STORY', 'Copy as a story of its own'),
      icon: Copy,
      run: copy,
    },
    ...(isFirst(variation)
      ? []
      : [{ value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: Trash2, isNegative: true, run: remove }]),
  ]
}
