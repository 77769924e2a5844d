import { writePrice } from '~/data/workplace-services/currency-formats'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { CountBadge } from '~/kit/media/badges'
import { LoadFailure } from '~/parts/screens/load-failure'
import * as styles from './service-order.css'
import { useOrder } from './use-order'

/** What somebody has ordered. */
export function PlacedOrder({ orderId }: { orderId: string }) {
  const { data: order, isError, refetch } = useOrder({ orderId })
  if (!order) return isError ? <LoadFailure onTryAgain={() => void refetch()} /> : <SkeletonText />
  return (
    <ul>
      {order.items.map(({ id, name = '', amount, instructions, price }) => (
        <OrderLineRow
          key={id}
          numberOfOrders={amount}
          name={name}
          instructions={instructions}
          price={price?.amount ? writePrice(price, amount) : undefined}
        />
      ))}
    </ul>
  )
}

interface LineProps {
  numberOfOrders: number
  name: string
  instructions?: string
  price?: string
}

const OrderLineRow = ({ numberOfOrders, name, instructions, price }: LineProps) => (
  <li className={styles.line}>
    <CountBadge status="neutral" size="large">
      {numberOfOrders}
    </CountBadge>
    <span className={styles.words}>
      <b className={styles.name} dir="auto">
        {name}
      </b>
      {instructions && (
        <span className={styles.detail} dir="auto">
          {instructions}
        </span>
      )}
    </span>
    {price && <span>{price}</span>}
  </li>
)
