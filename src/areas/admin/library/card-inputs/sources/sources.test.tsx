import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type { ComponentType } from 'react'
import { expect, it, vi } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { authorizationService } from '~/platform/session/authorization-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import type { CardInputProps } from '../card-input'
import { ClmCardFacebook } from './card-facebook'
import { ClmCardRss } from './card-rss'
import { readLogin, writeLogin } from './feed'

function draw(Field: ComponentType<CardInputProps>, inputValue?: unknown) {
  const onChange = vi.fn<(value: unknown) => void>()
  const onProcessing = vi.fn<(isProcessing: boolean) => void>()
  const fixed = { inputStyle: undefined, imagePrompt: '', customFonts: [], onStyleChange() {} }
  drawWithTexts(
    <Field
      {...fixed}
      schema={{ name: 'source', type: 'rss' }}
      label="Source"
      {...{ inputValue, onChange, onProcessing }}
    />,
  )
  return { onChange, onProcessing }
}

const press = (name: string) => userEvent.click(screen.getByRole('button', { name }))

it('says what a feed lacks, and leaves people signed in', async () => {
  await startInstance({ as: maya })
  const { onChange, onProcessing } = draw(ClmCardRss)
  const url = 'https://news.pellandry.example/crew.xml'
  await userEvent.type(screen.getByLabelText('Source'), url)
  expect(onProcessing).toHaveBeenLastCalledWith(true)
  await press('Check the feed')
  await screen.findByText('Authentication is required.')

  await userEvent.click(screen.getByLabelText('People need a login to read it'))
  await userEvent.type(screen.getByLabelText('User name'), 'crew')
  await userEvent.type(screen.getByLabelText('Password'), 'tide')
  await press('Check the feed')
  await screen.findByText('Invalid credentials. Please try again.')
  expect(authorizationService.getCurrentUser()?.id).toBe(maya.id)
  expect(onChange).not.toHaveBeenCalled()

  await userEvent.type(screen.getByLabelText('Password'), ' & time')
  await press('Check the feed')
  await screen.findByText(url)
  expect(onChange).toHaveBeenCalledWith({
    url,
    authentication: writeLogin({ username: 'crew', password: 'tide & time' }),
  })
  expect(onProcessing).toHaveBeenLastCalledWith(false)
})

it('checks a feed by itself once people go on, and takes the cursor from nobody', async () => {
  await startInstance({ as: maya })
  const { onChange, onProcessing } = draw(ClmCardRss)
  const url = 'https://news.pellandry.example/house.xml'
  await userEvent.type(screen.getByLabelText('Source'), url)
  await userEvent.click(screen.getByText('People need a login to read it'))
  await userEvent.click(screen.getByText('People need a login to read it'))
  expect(onChange).not.toHaveBeenCalled()
  await userEvent.click(document.body)
  const change = await screen.findByRole('button', { name: 'Change' })
  expect(document.activeElement).not.toBe(change)
  expect(onChange).toHaveBeenCalledExactlyOnceWith({ url, authentication: null })
  expect(onProcessing).toHaveBeenLastCalledWith(false)
})

it('takes pages for no feeds, unless somebody insists', async () => {
  await startInstance({ as: maya })
  const { onChange } = draw(ClmCardRss, 'https://pellandry.example/')
  await press('Change')
  await press('Check the feed')
  await screen.findByText('Not a valid RSS feed')
  await press('Use it all the same')
  expect(onChange).toHaveBeenCalledWith({ url: 'https://pellandry.example/', authentication: null })
})

it('reads logins of older cards, whose letters had one byte each', () => {
  expect(readLogin(writeLogin({ username: 'Zoë', password: 'a:b€' }))).toEqual({ username: 'Zoë', password: 'a:b€' })
  expect(readLogin(btoa('Zoë:geheim'))).toEqual({ username: 'Zoë', password: 'geheim' })
  expect(readLogin('no base64!')).toBeUndefined()
})

it('finds a Facebook page by its address, and forgets the secret of an app', async () => {
  await startInstance({ as: maya })
  setGlobalConfigData({ facebook: { graphUrl: '/demo/network/graph', sdkUrl: '', version: 'v1' } })
  const { onChange, onProcessing } = draw(ClmCardFacebook, { type: 'page', account: '', secretkey: 'old' })
  const name = screen.getByLabelText('Name or address of the page')
  await userEvent.type(name, 'https://elsewhere.example/old-mill')
  expect(onProcessing).toHaveBeenLastCalledWith(true)
  await press('Check the page')
  await screen.findByText('Invalid Facebook page')
  expect(onProcessing).toHaveBeenLastCalledWith(false)

  await userEvent.clear(name)
  expect(onProcessing).toHaveBeenLastCalledWith(false)
  await userEvent.type(name, 'https://www.facebook.com/nobody')
  await press('Check the page')
  await screen.findByText('Account name does not exist.')

  await userEvent.clear(name)
  await userEvent.type(name, 'https://www.facebook.com/old-mill/photos')
  await press('Check the page')
  await screen.findByText('old-mill')
  const stored = { type: 'page', account: 'old-mill', apitoken: '', appid: '', longlivedtoken: null }
  expect(onChange).toHaveBeenCalledWith(stored)
})

it('opens somebody’s own posts as such', async () => {
  const { onProcessing } = draw(ClmCardFacebook, { type: 'profile', account: 'Maya Okafor', longlivedtoken: 'long' })
  await press('Change')
  expect(screen.getByRole<HTMLInputElement>('radio', { name: 'My own posts' }).checked).toBe(true)
  // The rest of the card can be saved without signing in.
  await userEvent.type(screen.getByLabelText('App ID'), '7')
  expect(onProcessing).toHaveBeenLastCalledWith(false)
})
