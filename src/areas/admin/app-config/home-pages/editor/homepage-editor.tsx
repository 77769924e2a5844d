import { Eye, Pencil } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import { DisclosureGroup } from 'react-aria-components/DisclosureGroup'
import { mayChangeFor } from '~/data/locations/own-places'
import type { Homepage } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { Button } from '~/kit/buttons/button'
import { useSettledFirst, useUnsettledFields } from '~/kit/fields/saved-together'
import { FoldingSection } from '~/kit/layout/folding-section'
import { ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useBackStep } from '~/kit/overlays/use-back-step'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { HomepageEditorPreview } from '../preview/homepage-preview'
import { createHomepageStore, type HomepageStore } from '../store/homepage-store'
import { PageLanguageMenu } from '../store/page-language-menu'
import { HomepageWidgetEditor } from '../widgets/widget-editor'
import { HomepageEditorWidgets } from '../widgets/widgets-section'
import { HomepageEditorAudience } from './audience-section'
import { HomepageEditorDesign } from './design-section'
import { HomepageEditorFooter } from './footer-section'
import * as styles from './homepage-editor.css'
import { HomepageEditorLayout } from './layout-section'

type Props = DialogProps<'appConfigHomepageEditor'>

/** A home page in all its parts, with a preview beside them. */
export default function AppConfigHomepageEditor(dialog: Props) {
  return (
    <ReadFirst
      title={getTitle()}
      read={() => themeService.getHomepage(dialog.resolve.model.id)}
      failure={t('APPCONFIG.HOMEPAGE.NOT_LOADED', 'Failed to load the homepage configuration.')}
    >
      {(homepage) =>
        mayChangeFor([homepage.locationId]) ? (
          <Editor {...dialog} homepage={homepage} />
        ) : (
          <OnlyToLookAt {...dialog} homepage={homepage} />
        )
      }
    </ReadFirst>
  )
}

const getTitle = () => t('APPCONFIG.HOMEPAGE.TITLE', 'Home page')

/** For people who come with a link to the page of a place that others look after. */
function OnlyToLookAt({ homepage, dismiss }: Props & { homepage: Homepage }) {
  const [store] = useState(() => createHomepageStore(homepage))
  return (
    <>
      <ModalHeader subtitle={homepage.locationName}>{getTitle()}</ModalHeader>
      <p className={styles.note}>
        {t(
          'APPCONFIG.HOMEPAGE.NOT_YOURS',
          'Others look after this place. You can look at its home page, but not change it.',
        )}
      </p>
      <div className={`${styles.previewPane} ${styles.alone}`}>
        <HomepageEditorPreview store={store} onSelect={() => {}} />
      </div>
      <ModalFooter>
        <Button type="button" category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
      </ModalFooter>
    </>
  )
}

const Editor = observer(function Editor({ homepage, answerWith, dismiss, guard }: Props & { homepage: Homepage }) {
  const [store] = useState(() => createHomepageStore(homepage))
  const [isPreviewShown, setIsPreviewShown] = useState(false)
  const [isBusy, setIsBusy] = useState(false)
  const { changes, isSaving, selectedWidget } = store
  const hasChanges = changes > 0
  useEffect(() => guard(hasChanges ? askToLeave : undefined), [guard, hasChanges])
  const { forget } = useUnsettledFields()
  const select = useSettledFirst(store.select)
  const toParts = selectedWidget && (() => select(undefined))
  useBackStep(isPreviewShown ? () => setIsPreviewShown(false) : toParts)

  const save = async () => {
    if (await store.save()) answerWith(true)
  }
  const undo = () => {
    forget()
    store.undo()
  }
  return (
    <>
      <ModalHeader subtitle={store.page.locationName}>{getTitle()}</ModalHeader>
      <div className={styles.panes}>
        <div className={`${styles.parts} ${isPreviewShown ? styles.hidden : ''}`}>
          <div className={styles.top}>
            <PageLanguageMenu store={store} />
            <Button
              category="secondary"
              size="small"
              icon={Eye}
              className={styles.onlyOnPhone}
              onClick={() => setIsPreviewShown(true)}
            >
              {t('COMMON.ACTIONS.PREVIEW', 'Preview')}
            </Button>
          </div>
          {selectedWidget ? (
            <HomepageWidgetEditor key={selectedWidget.id} store={store} widget={selectedWidget} onBusy={setIsBusy} />
          ) : (
            <Parts store={store} />
          )}
        </div>
        <div className={`${styles.previewPane} ${isPreviewShown ? '' : styles.hidden}`}>
          <HomepageEditorPreview
            store={store}
            onSelect={(id) => {
              select(id)
              setIsPreviewShown(false)
            }}
          />
        </div>
      </div>
      <ModalFooter>
        {isPreviewShown && (
          <Button
            type="button"
            category="secondary"
            icon={Pencil}
            className={styles.onlyOnPhone}
            onClick={() => setIsPreviewShown(false)}
          >
            {t('COMMON.ACTIONS.EDIT', 'Edit')}
          </Button>
        )}
        <Button
          type="button"
          category="blind"
          disabled={isSaving}
          onClick={() => (hasChanges ? undo() : void dismiss('cancel'))}
        >
          {hasChanges ? t('APPCONFIG.HOMEPAGE.UNDO', 'Undo changes') : t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
        {/* Many will see it, so Enter in a field isn't enough. */}
        <Button type="button" disabled={!hasChanges || isBusy} loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
})

/** One of them is open at a time. It begins with what people change most. */
const Parts = observer(function Parts({ store }: { store: HomepageStore }) {
  const { layout, locationName, footer } = store.page
  const count = { count: layout.columns.length }
  const widgets = { count: layout.widgets.length }
  const footerColumns = { count: footer.columns.length }
  const columns = (counted: { count: number }) =>
    counted.count > 0 && t('APPCONFIG.HOMEPAGE.COLUMNS', '{{count | one: # column | other: # columns}}', counted)
  const sections: { id: string; title: string; summary?: ReactNode; content: ReactNode }[] = [
    {
      id: 'widgets',
      title: t('APPCONFIG.HOMEPAGE.WIDGETS_TITLE', 'Widgets'),
      summary: t('APPCONFIG.HOMEPAGE.WIDGETS', '{{count | one: # widget | other: # widgets}}', widgets),
      content: <HomepageEditorWidgets store={store} />,
    },
    {
      id: 'layout',
      title: t('APPCONFIG.HOMEPAGE.LAYOUT', 'Layout'),
      summary: columns(count),
      content: <HomepageEditorLayout store={store} />,
    },
    {
      id: 'audience',
      title: t('APPCONFIG.HOMEPAGE.AUDIENCE', 'Audience'),
      summary: locationName,
      content: <HomepageEditorAudience store={store} />,
    },
    {
      id: 'design',
      title: t('APPCONFIG.HOMEPAGE.DESIGN', 'Design'),
      content: <HomepageEditorDesign store={store} />,
    },
    {
      id: 'footer',
      title: t('APPCONFIG.HOMEPAGE.FOOTER', 'Footer'),
      summary: columns(footerColumns),
      content: <HomepageEditorFooter store={store} />,
    },
  ]
  return (
    <DisclosureGroup defaultExpandedKeys={['widgets']}>
      {sections.map(({ id, title, summary, content }) => (
        <FoldingSection key={id} id={id} title={title} summary={summary} isPlain>
          {content}
        </FoldingSection>
      ))}
    </DisclosureGroup>
  )
})
