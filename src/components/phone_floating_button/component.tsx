import { MdPhone } from 'react-icons/md'
import { component } from '../../framework/component'
import { buildEffect, PhoneFloatingButtonAction, type PhoneFloatingButtonState } from './effect'
import styles from './phone.module.css'

/** A round button that calls one of the numbers that its host gives. */
export const PhoneFloatingButtonComponent = component<PhoneFloatingButtonState>({
  buildEffect,
  buildView: ({ dispatch }) => (
    <button
      type="button"
      className={styles.floating}
      aria-label="拨打电话"
      onClick={() => dispatch(PhoneFloatingButtonAction.callPhone())}
    >
      <MdPhone size={24} />
    </button>
  ),
})
