import { fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
// Here already, so that the test doesn't wait for the countries' rules.
import './phone-entry'
import { PhoneField } from './phone-field'

test('answers with the number of the country, however the phone number was typed', async () => {
  let newest = ''
  function Form() {
    const [phone, setPhone] = useState('+351912345678')
    newest = phone
    return <PhoneField label="Phone" value={phone} onChange={setPhone} />
  }
  drawWithTexts(<Form />)
  const field = await screen.findByLabelText('Phone')
  const country = screen.getByLabelText('Country')
  expect(field).toHaveProperty('value', '912 345 678')

  fireEvent.change(country, { target: { value: 'DE' } })
  fireEvent.change(field, { target: { value: '030 123456' } })
  expect(newest).toBe('+4930123456')

  fireEvent.change(field, { target: { value: '+44 20 7946 0958' } })
  expect(newest).toBe('+442079460958')
  expect(country).toHaveProperty('value', 'GB')
})
