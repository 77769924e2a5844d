import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { type ComponentType, useEffect, useState } from 'react'
import { postClient } from '~/data/posts/post-client'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { usePageTitle } from '~/kit/layout/page-title'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { text } from '~/kit/styles/text.css'
import { PostList } from '~/parts/posts/post-list'
import { createPersonStore, type PersonStore } from '~/parts/users/person/person-store'
import { PersonView, tintOfPerson } from '~/parts/users/person/person-view'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { callingName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import * as styles from './user-profile.css'

interface Props {
  id: string
  /** What people do on their own page. */
  OwnActions?: ComponentType<{ store: PersonStore }>
}

/** Somebody with their work, the ways to reach them, and what they wrote. */
export const UserProfile = observer(function UserProfile({ id, OwnActions }: Props) {
  const [store] = useState(() => createPersonStore(id))
  useEffect(() => store.open(), [store])
  usePageTitle(store.person?.name)
  // Without that section there are no pages of colleagues, only one's own.
  const { result: hasColleagues = false } = useLoaded(userProfileHelper.isUserProfileEnabled)
  const hasBookmarks =
    userProfileHelper.isCurrentUserProfile(id) &&
    featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppBookmarks)
  return (
    <EmployeePage tint={tintOfPerson(store)}>
      <PersonView
        store={store}
        ownActions={OwnActions && <OwnActions store={store} />}
        ways={{
          getPeopleHref: (filters) => (hasColleagues && routerService.getHref('browse.people', filters)) || undefined,
          getPersonHref: (personId) =>
            (hasColleagues && routerService.getHref('browse.userprofile', { id: personId })) || undefined,
        }}
      >
        {hasBookmarks ? (
          <div className={styles.posts}>
            <PostsAndBookmarks id={id} />
          </div>
        ) : (
          <OwnPosts id={id} name={store.person && callingName(store.person)} />
        )}
      </PersonView>
    </EmployeePage>
  )
})

/** The tab stands in the address, so that a reload and the way back find it. */
function PostsAndBookmarks({ id }: { id: string }) {
  const { path }: { path?: string } = useCurrentStateAndParams().params
  return (
    <Tabs
      index={path === 'bookmarks' ? 1 : 0}
      onChange={(index) => void routerService.changeParameters({ path: index === 1 ? 'bookmarks' : null }, 'replace')}
    >
      <TabList aria-label={t('EMPLOYEEAPP.PEOPLE.PROFILE.TABS', 'Posts and bookmarks')}>
        <Tab>{t('EMPLOYEEAPP.PEOPLE.PROFILE.POSTS', 'Your posts')}</Tab>
        <Tab>{t('EMPLOYEEAPP.PEOPLE.PROFILE.BOOKMARKS', 'Bookmarks')}</Tab>
      </TabList>
      <TabPanels>
        <TabPanel>
          <PostsOf id={id} />
        </TabPanel>
        <TabPanel>
          <Bookmarks />
        </TabPanel>
      </TabPanels>
    </Tabs>
  )
}

/** What the person has written and nobody else can read yet. Without a console they would find it nowhere else. */
function OwnDrafts({ id }: { id: string }) {
  const readDrafts = (page: { start?: number; limit?: number }) =>
    postClient.getPosts({
      ...page,
      sortBy: '-updatedAt',
      authorIds: id,
      filters: [{ key: 'status', value: PostEnums.Status.Draft }],
    })
  const { result: count } = useLoaded(() => readDrafts({ limit: 0 }).map(({ size }) => size))
  if (!count) return null
  return (
    <div className={styles.drafts}>
      <PostList
        aria-label={t('EMPLOYEEAPP.PAGES.STATES.DRAFT', 'Draft')}
        readPosts={({ start, limit }) => readDrafts({ start, limit })}
        emptyState={null}
      />
    </div>
  )
}

const OwnPosts = ({ id, name }: { id: string; name?: string }) => (
  <section className={styles.posts}>
    <h2 className={text.heading4}>
      {name
        ? t('EMPLOYEEAPP.PEOPLE.PROFILE.POSTS_OF', 'Posts by {{name}}', { name })
        : t('EMPLOYEEAPP.PEOPLE.PROFILE.POSTS_TITLE', 'Posts')}
    </h2>
    <PostsOf id={id} hasHeading />
  </section>
)

const PostsOf = ({ id, hasHeading }: { id: string; hasHeading?: boolean }) => (
  <>
    {userProfileHelper.isCurrentUserProfile(id) && <OwnDrafts id={id} />}
    <PostList
      hasHeading={hasHeading}
      aria-label={t('EMPLOYEEAPP.PEOPLE.PROFILE.POSTS_TITLE', 'Posts')}
      readPosts={({ start, limit }) => postClient.getPosts({ start, limit, sortBy: '-publishedAt', authorIds: id })}
      emptyState={
        <EmptyState
          imageSrc="images/smcta/no-content.svg"
          title={t('EMPLOYEEAPP.PEOPLE.PROFILE.NO_POSTS', 'No posts yet')}
        />
      }
    />
  </>
)

const Bookmarks = () => (
  <PostList
    aria-label={t('EMPLOYEEAPP.PEOPLE.PROFILE.BOOKMARKS', 'Bookmarks')}
    readPosts={({ start, limit }) => postClient.getMyBookmarkPosts({ start, limit })}
    emptyState={
      <EmptyState
        imageSrc="images/smcta/no-content.svg"
        title={t('EMPLOYEEAPP.PEOPLE.PROFILE.NO_BOOKMARKS', 'Nothing kept for later')}
        text={t('EMPLOYEEAPP.PEOPLE.PROFILE.NO_BOOKMARKS_HINT', 'Bookmark a post in its menu, and find it here.')}
      />
    }
  />
)
