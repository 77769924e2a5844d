import { fromDate, getLocalTimeZone, Time, toCalendarDateTime, today } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { articleDrafts } from '~/data/articles/article-drafts'
import { articlePosts } from '~/data/pages/article-posts'
import type { Variation } from '~/data/pages/page'
import { isFeedEditor } from '~/data/posts/post-rights'
import { Button } from '~/kit/buttons/button'
import { FieldError } from '~/kit/fields/field-frame'
import { RadioGroup } from '~/kit/fields/radio-group'
import { DateField } from '~/kit/pickers/date-field'
import { widerStack, wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { fromDay, toDay } from '~/parts/posts/writing/days'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { useEditing } from '../editor/editing'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { PanelFrame, type PanelProps } from '../panels/panel-frame'
import * as panelStyles from '../panels/panels.css'
import { PlacesField } from '../panels/places-field'
import { tellChange } from '../panels/post-details'
import { findPublicationProblem, startOf, startOfNextHour } from './publication'
import { FeaturedUntilSelect, PublishDateField, PublishTimeZoneField } from './publish-fields'
import { publishPost } from './publish-post'
import { findOutdated, UpdateTranslations } from './update-translations'
import { useChangedLanguages } from './use-changed-languages'

/** When people can read it, where, and in which languages something is new. */
export const PublishingPanel = observer(function PublishingPanel(panel: PanelProps) {
  const editing = useEditing()
  const { post, publication, details, draft } = editing
  const [isPublishing, setIsPublishing] = useState(false)
  const [outdated, setOutdated] = useState<readonly Variation[]>([])
  const [isAsking, setIsAsking] = useState(false)
  // It stays while they choose.
  const [lacksPlace] = useState(details.fields.feedIds.length === 0)
  const problem = findPublicationProblem(publication)
  const isNameless = !draft.text.title?.trim()
  const isHomeless = details.fields.feedIds.length === 0
  const begin = startOf(publication)
  const isForLater = begin !== undefined && begin > new Date()

  const publish = async () => {
    setIsPublishing(true)
    failureMessage.clear()
    const { revision } = draft
    try {
      await publishPost(editing)
      const found = findOutdated(editing)
      setOutdated(found)
      setIsAsking(found.length > 0)
      notificationHelper.showSuccess(
        isForLater
          ? t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.PLANNED', 'People can read it from {{moment}}.', {
              moment: datetime(begin, 'MMM D, YYYY, h:mm A'),
            })
          : t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.DONE', 'People can read it now.'),
      )
    } catch (failure) {
      // A colleague's text, or the question which one to go on with, stands behind this panel: nothing may lie over it.
      if (draft.newer || draft.revision !== revision) panel.onClose?.()
      if (draft.newer) return
      const reason = readFailure(failure)
      failureMessage.show(
        reason
          ? escapeHtml(reason)
          : t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.FAILED', 'It wasn’t published. Your text is safe; please try again.'),
      )
      // It may be out all the same.
      void editing.refresh()
    } finally {
      setIsPublishing(false)
    }
  }
  return (
    <PanelFrame
      {...panel}
      title={t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.TITLE', 'Publishing')}
      footer={
        <>
          {post.status === PostEnums.Status.Published && <Unpublish />}
          <Button
            type="button"
            className={panelStyles.mainButton}
            loading={isPublishing}
            disabled={isNameless || isHomeless || problem !== undefined}
            onClick={() => void publish()}
          >
            {isForLater
              ? t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.PUBLISH_LATER', 'Publish on {{moment}}', {
                  moment: datetime(begin, 'MMM D, h:mm A'),
                })
              : t('COMMON.ACTIONS.PUBLISH', 'Publish')}
          </Button>
        </>
      }
    >
      <div className={widerStack}>
        <p>{describeState(post)}</p>
        {isNameless && <FieldError>{t('EMPLOYEEAPP.PAGES.ERRORS.NO_TITLE', 'It needs a title first.')}</FieldError>}
        <ChangedLanguages />
        {lacksPlace && <PlacesField error={isHomeless} />}
        <WindowFields />
        <FeaturingField />
      </div>
      <UpdateTranslations outdated={outdated} isOpen={isAsking} onClose={() => setIsAsking(false)} />
    </PanelFrame>
  )
})

const failureMessage = createFailureMessage()

function describeState({ publishStatus, publishedAt, schedule }: ReturnType<typeof useEditing>['post']): string {
  const { Published, Scheduled, Expired } = PagesEnums.PublishStatus
  const moment = (date: string | null | undefined) => ({ moment: datetime(date, 'MMM D, YYYY, h:mm A') })
  if (publishStatus === Published) {
    const since = schedule?.startAt ?? publishedAt
    return since
      ? t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.IS_PUBLISHED', 'Published on {{moment}}.', moment(since))
      : t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.DONE', 'People can read it now.')
  }
  if (publishStatus === Scheduled) {
    return t(
      'EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.PLANNED',
      'People can read it from {{moment}}.',
      moment(schedule?.startAt),
    )
  }
  if (publishStatus === Expired) {
    return t(
      'EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.IS_OVER',
      'People could read it until {{moment}}.',
      moment(schedule?.endAt),
    )
  }
  return t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.IS_DRAFT', 'Only those who work on it can read it so far.')
}

const nameAll = (variations: readonly Variation[]) =>
  arrayToLabel(variations.map(({ languageKey }) => nameLanguage(languageKey)))

/** What publishing takes along. */
const ChangedLanguages = observer(function ChangedLanguages() {
  const { languages } = useEditing()
  const { published, hidden, discardable, isLoading, hasFailed, reload, wasPublished } = useChangedLanguages()
  const isAlone = (languages.variations?.items.length ?? 0) < 2
  if (isLoading || !wasPublished) return null
  if (hasFailed) {
    return (
      <LoadFailure
        text={t('EMPLOYEEAPP.PAGES.ERRORS.CHANGES', 'What is new since then didn’t load.')}
        onTryAgain={reload}
      />
    )
  }
  if (published.length === 0 && hidden.length === 0) {
    return <p>{t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.NO_CHANGES', 'People read the text as it stands here.')}</p>
  }
  return (
    <section className={wideStack}>
      <h3 className={panelStyles.heading}>{t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.CHANGES', 'New since then')}</h3>
      {published.length > 0 && (
        <p>
          {isAlone
            ? t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.CHANGED', 'Your changes wait for you to publish them.')
            : t(
                'EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.CHANGED_IN',
                'Publishing takes the changes in {{languages}} along.',
                {
                  languages: nameAll(published),
                },
              )}
        </p>
      )}
      {hidden.length > 0 && (
        <p>
          {t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.CHANGED_HIDDEN', 'What is new in {{languages}} stays hidden.', {
            languages: nameAll(hidden),
          })}
        </p>
      )}
      {discardable.length > 0 && (
        <div className={wrappingRow}>
          <DiscardChanges changed={discardable} />
        </div>
      )}
    </section>
  )
})

function DiscardChanges({ changed }: { changed: readonly Variation[] }) {
  const { refresh } = useEditing()
  const [isBusy, setIsBusy] = useState(false)
  const discard = async () => {
    const isSure = await modalService.confirm({
      title: t('EMPLOYEEAPP.PAGES.DISCARD.TITLE', 'Go back to what people read?'),
      content: t(
        'EMPLOYEEAPP.PAGES.DISCARD.TEXT',
        'All that was written since then in {{languages}} goes, also by colleagues. You can undo it afterwards.',
        { languages: escapeHtml(nameAll(changed)) },
      ),
      confirmLabel: t('EMPLOYEEAPP.PAGES.DISCARD.CONFIRM', 'Discard changes'),
      isDestructive: true,
    })
    if (!isSure) return
    setIsBusy(true)
    await articleDrafts
      .discard(changed.flatMap(({ articleId }) => articleId ?? []))
      .catch((failure: unknown) =>
        tellFailure(
          failure,
          t('EMPLOYEEAPP.PAGES.DISCARD.FAILED', 'Not all changes are gone. What you see here is what the server has.'),
        ),
      )
    await Promise.all([refresh(), ovQueryClient.invalidateQueries({ queryKey: ['article'] })])
    setIsBusy(false)
  }
  return (
    <Button category="blind" size="small" loading={isBusy} onClick={() => void discard()}>
      {t('EMPLOYEEAPP.PAGES.DISCARD.CONFIRM', 'Discard changes')}
    </Button>
  )
}

const WindowFields = observer(function WindowFields() {
  const { publication } = useEditing()
  const { choice, timeZone, start, end } = publication
  const problem = findPublicationProblem(publication)
  const choose = (chosen: typeof choice) =>
    change(publication, {
      choice: chosen,
      start:
        chosen === 'planned' && !start
          ? toCalendarDateTime(fromDate(startOfNextHour(new Date()), getLocalTimeZone()))
          : start,
    })
  return (
    <div className={wideStack}>
      <RadioGroup
        label={t('PAGES.EDIT.PUBLICATION', 'When can people read it?')}
        options={[
          { value: 'now', label: t('PAGES.EDIT.AT_ONCE', 'Immediately') },
          { value: 'planned', label: t('PAGES.EDIT.SCHEDULED', 'Scheduled') },
        ]}
        value={choice}
        onChange={choose}
      />
      {choice === 'planned' && (
        <>
          <PublishDateField
            label={t('PAGES.EDIT.FROM', 'From')}
            timeLabel={t('PAGES.EDIT.FROM_TIME', 'From, time')}
            date={start}
            usualTime={new Time(9)}
            onDateChange={(date) => change(publication, { start: date })}
          />
          <PublishDateField
            label={t('PAGES.EDIT.UNTIL', 'Until')}
            timeLabel={t('PAGES.EDIT.UNTIL_TIME', 'Until, time')}
            hint={end ? undefined : t('EMPLOYEEAPP.POSTS.LABELS.FOR_GOOD', 'For good')}
            error={
              (problem === 'end' && t('PAGES.EDIT.WRONG_END', 'It has to end after it begins.')) ||
              (problem === 'over' &&
                t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.OVER', 'That is over already. Choose another end, or none.'))
            }
            date={end}
            usualTime={new Time(18)}
            onDateChange={(date) => change(publication, { end: date })}
            onClear={() => change(publication, { end: null })}
          />
          <PublishTimeZoneField
            timeZone={timeZone}
            onTimeZoneChange={(chosen) => change(publication, { timeZone: chosen })}
          />
        </>
      )}
    </div>
  )
})

/** For those who run one of its feeds. */
const FeaturingField = observer(function FeaturingField() {
  const { post, publication } = useEditing()
  const { featuring } = publication
  const settle = (changes: Partial<typeof featuring>) =>
    change(publication, { featuring: { ...featuring, ...changes } })
  const mayFeature = post.feeds.some(({ feedId: id, feedType: subType }) => isFeedEditor({ id, subType }))
  if (!mayFeature) return null
  return (
    <div className={wideStack}>
      <FeaturedUntilSelect
        value={featuring.isFeatured ? featuring.choice : 'NotFeatured'}
        onChange={(choice) => settle(choice === 'NotFeatured' ? { isFeatured: false } : { isFeatured: true, choice })}
      />
      {featuring.isFeatured && featuring.choice === 'Custom' && (
        <DateField
          label={t('COMMON.LABELS.LAST_DAY', 'Last day')}
          min={today(getLocalTimeZone())}
          value={toDay(featuring.lastDay)}
          onChange={(day) => settle({ lastDay: fromDay(day) })}
        />
      )}
    </div>
  )
})

function Unpublish() {
  const { postId, postType, refresh } = useEditing()
  const [isBusy, setIsBusy] = useState(false)
  const unpublish = async () => {
    const isSure = await modalService.confirm({
      title: t('EMPLOYEEAPP.PAGES.UNPUBLISH.TITLE', 'Hide it from readers?'),
      content: t('EMPLOYEEAPP.PAGES.UNPUBLISH.TEXT', 'The text stays here, and you can publish it again.'),
      confirmLabel: t('COMMON.ACTIONS.UNPUBLISH', 'Unpublish'),
    })
    if (!isSure) return
    setIsBusy(true)
    try {
      await articlePosts[postType].patchPost(postId, { status: PostEnums.Status.Draft })
      tellChange({ postId, postType })
      await refresh()
    } catch (failure) {
      tellFailure(failure)
    }
    setIsBusy(false)
  }
  return (
    <Button category="blind" loading={isBusy} onClick={() => void unpublish()}>
      {t('COMMON.ACTIONS.UNPUBLISH', 'Unpublish')}
    </Button>
  )
}
