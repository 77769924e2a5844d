/*
 * Lets a user pick the template that a report is built on. The templates are loaded by one
 * request, and the search words and category held in the query then narrow them in the browser.
 * What remains is grouped into sections by category, services in alphabetical order and the
 * organisation's own last. A pick goes to the editor, which holds the choice, so narrowing the
 * list does not undo it. The categories to filter by come from a separate request, whose failure
 * leaves the templates themselves usable.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { extensionIcon } from '~/data/extensions/labels'
import type { ReportTemplate } from '~/data/reports/report'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ClassIconTile } from '~/kit/lists/items/class-icon-tile'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { grow, stack, wideRow, widerStack } from '~/kit/styles/arranging.css'
import { bold, softOnGrey, text } from '~/kit/styles/text.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ReportEditor } from './report-editor'

/**
 * Stands where a service name would for templates of type Custom, both as the key of a section and
 * as a value of the filter. A service with this same name would be merged into that section.
 */
const ownCategory = '$custom'

/** What the report is built on: ready-made ones by category, and those that the organisation has prepared. */
export const SelectReportTemplate = observer(function SelectReportTemplate({ editor }: { editor: ReportEditor }) {
  // The query is not part of this request: typing or filtering works on the items already here.
  const { result, hasFailed, reload } = useLoaded(() =>
    reportingApiService.getMyReportTemplates({ limit: -1, sortBy: 'name' }),
  )
  const [query, setQuery] = useState<ListQuery>({})
  if (!result) {
    // Failure counts only while there is no result, so templates that are already here stay on
    // screen.
    if (!hasFailed) return <LoadingForm />
    return <LoadFailure text={t('REPORTS.ERRORS.TEMPLATES', 'Error getting report templates')} onTryAgain={reload} />
  }
  const { template: chosen } = editor.state
  // Categories are taken from the templates that were found, not from the list of services, so a
  // section without a match never appears.
  const found = result.items.filter((template) => isFound(template, query))
  const categories = [...new Set(found.map(categoryOf))].toSorted(ownLast)
  return (
    <div className={widerStack}>
      <AnlEditReportCategoriesList value={query} onChange={setQuery} />
      {found.length === 0 && (
        <EmptyState
          imageSrc="images/smcta/no-templates.svg"
          title={t('REPORTS.TEMPLATES.NONE', 'There is no template like this')}
        />
      )}
      {categories.map((category) => {
        const name = category === ownCategory ? customTemplates() : category
        // Uses the same function that made the categories, so each found template lands in exactly
        // one section.
        const templates = found.filter((template) => categoryOf(template) === category)
        return (
          <section key={category} className={stack}>
            <h3 className={text.heading7}>{name}</h3>
            <ChoiceGroup
              aria-label={name}
              value={chosen?.id}
              onValueChange={(id) => {
                // The group reports just an id, while the editor needs the whole template. An id
                // that is not in this section leaves the choice as it was.
                const template = templates.find((one) => one.id === id)
                if (template) editor.choose(template)
              }}
            >
              {templates.map(({ id, name: title, description, serviceName }) => (
                <Choice key={id} id={id}>
                  <span className={wideRow}>
                    <ClassIconTile noMargin iconClass={extensionIcon(serviceName)} />
                    <span className={grow}>
                      <bdi className={bold}>{title}</bdi>
                      <br />
                      <bdi className={`${text.bodySm} ${softOnGrey}`}>{description}</bdi>
                    </span>
                  </span>
                </Choice>
              ))}
            </ChoiceGroup>
          </section>
        )
      })}
    </div>
  )
})

interface CategoriesProps {
  value: ListQuery
  onChange(value: ListQuery): void
}

/** Narrows the templates to those of one service, or to the organisation's own. */
function AnlEditReportCategoriesList({ value, onChange }: CategoriesProps) {
  // Until the services arrive the list is empty, and the filter offers just the two fixed entries.
  const { result: services = [], hasFailed } = useLoaded(reportingApiService.getReportServices)
  // Runs when the failure flag changes, so drawing the bar again does not repeat the message.
  useEffect(() => {
    if (hasFailed) notificationHelper.showError(t('REPORTS.ERRORS.CATEGORIES', 'Error getting report categories'))
  }, [hasFailed])
  // After a failed load these entries are replaced by an empty list, the two fixed ones included.
  const items = [
    { value: 'all', label: t('REPORTS.TEMPLATES.ALL', 'All Report Templates') },
    ...services.map(({ id, name }) => ({ value: id, label: name })),
    { value: ownCategory, label: customTemplates() },
  ]
  return (
    <ListBar
      value={value}
      onChange={onChange}
      searchPlaceholder={t('REPORTS.TEMPLATES.SEARCH', 'Search templates')}
      filters={[{ name: 'category', items: hasFailed ? [] : items }]}
    />
  )
}

const customTemplates = () => t('REPORTS.TEMPLATES.CUSTOM', 'Custom Templates')

/**
 * Subtracting the two tests gives 1 when only the first is the own category, -1 when only the
 * second is, and 0 otherwise, which falls through to the alphabet. Comparing '$custom' with 'Zeta'
 * gives 1 - 0 = 1, so '$custom' comes after it.
 */
const ownLast = (one: string, other: string) =>
  Number(one === ownCategory) - Number(other === ownCategory) || one.localeCompare(other)

const categoryOf = ({ type, serviceName }: ReportTemplate) => (type === 'Custom' ? ownCategory : serviceName)

/**
 * Both the words and the category must match. A missing or blank search becomes '', which every
 * text includes, and a missing filter counts as 'all'. A custom template passes for its service
 * name as well as for the own category, though its section is the own one.
 */
function isFound(template: ReportTemplate, { keywords, filters = [] }: ListQuery): boolean {
  const { name, description = '', serviceName } = template
  const words = `${name} ${description}`.toLocaleLowerCase()
  // Reads the first filter by position, not by name, which holds as long as the bar is given a
  // single filter.
  const category = filters[0]?.value ?? 'all'
  return (
    words.includes((keywords ?? '').trim().toLocaleLowerCase()) &&
    (category === 'all' || category === serviceName || category === categoryOf(template))
  )
}
