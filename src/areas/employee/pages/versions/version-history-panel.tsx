import { useQuery } from '@tanstack/react-query'
import { observer } from 'mobx-react-lite'
import { articleDrafts } from '~/data/articles/article-drafts'
import type { ArticleVersion } from '~/data/articles/article'
import { documentApiService } from '~/data/articles/document-api-service'
import { Spinner } from '~/kit/feedback/spinner'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { cancelledBy } from '~/parts/screens/api-client'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'
import { LanguageSwitch } from '../editor/language-switch'
import { PanelFrame, type PanelProps } from '../panels/panel-frame'
import { VersionHistoryItem } from './version-history-item'
import * as styles from './versions.css'

/** What people could read earlier, in the language on show. Whoever brings a version back publishes it later, or undoes it. */
export const VersionHistoryPanel = observer(function VersionHistoryPanel(panel: PanelProps) {
  const { articleId, draft, show } = useEditing()
  const isBeside = useMediaQuery(mediaQueries.tabletLandscape)
  const { versions, isLoadingVersions, hasFailed, reload } = useArticleVersions({ articleId })
  const restore = ({ id }: ArticleVersion) =>
    articleDrafts
      .restoreVersion(articleId, id)
      // On a phone the panel would hide what has come.
      .then(() => isBeside || show({ panel: 'none' }))
      .catch((failure: unknown) =>
        tellFailure(
          failure,
          t('EMPLOYEEAPP.PAGES.HISTORY.NOT_RESTORED', 'The older version didn’t come. Your text is as it was.'),
        ),
      )
  const count = versions.length
  return (
    <PanelFrame {...panel} title={t('EMPLOYEEAPP.PAGES.HISTORY.TITLE', 'Versions')} language={<LanguageSwitch />}>
      {hasFailed ? (
        <LoadFailure onTryAgain={reload} />
      ) : isLoadingVersions ? (
        <div className={styles.loading}>
          <Spinner
            size="small"
            a11ytext={t('EMPLOYEEAPP.PAGES.HISTORY.HISTORY_SETTINGS.LOADING_VERSIONS', 'Loading the versions')}
          />
        </div>
      ) : (
        <>
          <p className={styles.current}>
            {t('EMPLOYEEAPP.PAGES.HISTORY.HISTORY_SETTINGS.CURRENT_VERSION', 'What you write now')}
          </p>
          {count === 0 ? (
            <p className={styles.none}>
              {t('EMPLOYEEAPP.PAGES.HISTORY.HISTORY_SETTINGS.PUBLISHED_VERSIONS_EMPTY', 'Nothing was published yet.')}
            </p>
          ) : (
            <FoldingSection
              isPlain
              isOpenAtFirst
              title={t(
                'EMPLOYEEAPP.PAGES.HISTORY.HISTORY_SETTINGS.PUBLISHED_VERSIONS_COUNT',
                '{{count | one: # published version | other: # published versions}}',
                { count },
              )}
            >
              <ol className={styles.versions}>
                {versions.map((version, index) => (
                  <VersionHistoryItem
                    key={version.id}
                    createdAt={version.createdAt}
                    userId={version.createdByUserId}
                    isAIAuthor={version.syncDetail?.syncSource === ArticleEnums.SyncSource.ContentIntelligence}
                    isLast={index === count - 1}
                    disabled={draft.isLocked}
                    onRestoreVersion={() => void restore(version)}
                  />
                ))}
              </ol>
            </FoldingSection>
          )}
        </>
      )}
    </PanelFrame>
  )
})

/** Each opening reads them anew: somebody may have published meanwhile. */
function useArticleVersions({ articleId }: { articleId: string }) {
  const { data, isPending, isError, refetch } = useQuery({
    queryKey: ['articleVersions', articleId],
    queryFn: ({ signal }) => cancelledBy(signal, documentApiService.getArticleVersions(articleId)),
  })
  return {
    versions: data?.items ?? [],
    isLoadingVersions: isPending,
    hasFailed: isError && !data,
    reload: () => void refetch(),
  }
}
