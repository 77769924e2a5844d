import { observer } from 'mobx-react-lite'
import { Plus, Trash2 } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input } from '~/kit/fields/input'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { DialogInstance } from '~/platform/dialogs'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel, inQuotes } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import {
  type CategoryEditor,
  type CategoryService,
  createCategoryEditor,
  readCategories,
  type StoredCategory,
} from './category-editor'
import * as styles from './categories-dialog.css'
import { LanguageMenu } from './language-menu'
import type { TextsToTranslate } from './translate-texts'
import { useTranslating } from './use-translating'

interface Props extends Pick<DialogInstance<true>, 'close' | 'dismiss' | 'guard'> {
  title: string
  /** What they are good for, as long as there are none. */
  purpose: string
  service: CategoryService
  /** As whose names the AI translates them. */
  source: Pick<TextsToTranslate, 'serviceName' | 'entityName' | 'entityReference'>
}

/** All of a dialog for the categories of something, in all languages. */
export const CategoriesDialog = (properties: Props) => (
  <ReadFirst
    title={properties.title}
    read={() => readCategories(properties.service)}
    failure={t('SPACES.CATEGORIES.NOT_LOADED', 'The categories didn’t load.')}
  >
    {(categories) => <Body {...properties} loaded={categories} />}
  </ReadFirst>
)

const Body = observer(function Body({
  title,
  purpose,
  service,
  source,
  close,
  dismiss,
  guard,
  loaded,
}: Props & { loaded: readonly StoredCategory[] }) {
  const [editor] = useState(() => createCategoryEditor(loaded, service))
  const [language, setLanguage] = useState('en')
  const { translate, isTranslating, languages } = useTranslating({
    language,
    source,
    listTexts: () =>
      editor.categories.map(({ id, names }) => ({
        reference: id,
        english: names.en ?? '',
        readIn: (key) => names[key.toLowerCase()] ?? '',
        write: (key, text) => editor.rename(id, key, text),
      })),
  })
  const { categories, isChanged, isComplete } = editor
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody isTall className={styles.body}>
        <div className={styles.top}>
          <NewCategory editor={editor} />
          <LanguageMenu
            languages={languages}
            language={language}
            onChange={setLanguage}
            onTranslate={categories.length > 0 ? translate : undefined}
            disabled={isTranslating}
          />
        </div>
        {categories.length === 0 && (
          <EmptyState title={t('SPACES.CATEGORIES.NONE', 'No categories yet')} text={purpose} />
        )}
        <ul className={styles.list}>
          {categories.map((category) => (
            <CategoryRow key={category.id} editor={editor} category={category} language={language} />
          ))}
        </ul>
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && isComplete && !isTranslating}
        save={async () => {
          const failures = await editor.save()
          if (failures.length > 0) throw describe(failures)
        }}
        onSaved={() => close(true)}
        onCancel={() => dismiss('cancel')}
      />
    </>
  )
})

/** "“Safety” and “Travel” weren’t saved. Please try again." */
function describe(failures: Awaited<ReturnType<CategoryEditor['save']>>): string {
  const names = arrayToLabel(failures.map(({ name }) => inQuotes(name)))
  const [first] = failures
  const reason = failures.length === 1 ? readSaveFailure(first?.reason) : undefined
  return reason
    ? `${names}: ${reason}`
    : t('SPACES.CATEGORIES.NOT_SAVED', 'All but {{names}} was saved. Please try again.', { names })
}

interface RowProps {
  editor: CategoryEditor
  category: CategoryEditor['categories'][number]
  language: string
}

const CategoryRow = observer(function CategoryRow({ editor, category, language }: RowProps) {
  const { id, names } = category
  const english = names.en ?? ''
  const isEnglish = language === 'en'
  return (
    <li className={styles.row}>
      <div className={styles.name}>
        <Input
          aria-label={
            isEnglish
              ? t('SPACES.CATEGORIES.NAME', 'Name of the category')
              : t('SPACES.CATEGORIES.TRANSLATION', 'Translation of {{name}}', { name: english })
          }
          placeholder={isEnglish ? t('SPACES.CATEGORIES.ENTER_NAME', 'Enter name') : english}
          value={names[language] ?? ''}
          error={
            english.trim()
              ? undefined
              : isEnglish
                ? t('SPACES.CATEGORIES.NEEDS_NAME', 'It needs a name.')
                : t('SPACES.CATEGORIES.NEEDS_ENGLISH', 'It needs a name in English.')
          }
          onChange={({ target }) => editor.rename(id, language, target.value)}
        />
      </div>
      <IconButton
        category="blind"
        size="small"
        icon={Trash2}
        iconA11yMessage={t('COMMON.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name: english })}
        onClick={(event) => {
          focusNextRow(event.currentTarget)
          editor.remove(category)
        }}
      />
    </li>
  )
})

/** For those who go on with the keyboard. */
function focusNextRow(button: Element): void {
  const row = button.closest('li')
  const next = row?.nextElementSibling ?? row?.previousElementSibling
  next?.querySelector('button')?.focus()
}

/** It is there as soon as it was added, whether or not people save the rest. */
function NewCategory({ editor }: Pick<RowProps, 'editor'>) {
  const [name, setName] = useState('')
  const [isAdding, setIsAdding] = useState(false)
  const add = async () => {
    const typed = name.trim()
    if (!typed || isAdding) return
    setIsAdding(true)
    try {
      await editor.add(typed)
      setName('')
      notificationHelper.showSuccess(
        t('SPACES.CATEGORIES.CREATED', '‘{{name}}’ category created', { name: escapeHtml(typed) }),
      )
    } catch (failure) {
      tellFailure(failure, t('SPACES.CATEGORIES.NOT_CREATED', 'Failed to create category'))
    }
    setIsAdding(false)
  }
  return (
    <div className={styles.newCategory}>
      <div className={styles.name}>
        <Input
          aria-label={t('SPACES.CATEGORIES.NEW', 'New category')}
          placeholder={t('SPACES.CATEGORIES.NEW', 'New category')}
          value={name}
          onChange={({ target }) => setName(target.value)}
          onKeyDown={(event) => {
            if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
            // It would save the dialog.
            event.preventDefault()
            void add()
          }}
        />
      </div>
      <Button category="secondary" size="small" icon={Plus} loading={isAdding} onClick={() => void add()}>
        {t('COMMON.ACTIONS.ADD', 'Add')}
      </Button>
    </div>
  )
}
