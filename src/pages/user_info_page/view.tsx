import { type ChangeEvent, useMemo } from 'react'
import { MdPhotoCamera } from 'react-icons/md'
import { buildScaffoldPage } from '../../components/common_detail_edit/page_frame'
import { buildFormItem } from '../../components/form_builder/form_item'
import { Avatar } from '../../components/rank/avatar'
import { WaitingPanel } from '../../components/waiting_panel/waiting_panel'
import type { ViewProps } from '../../framework/component'
import { useBusy } from '../../framework/view'
import { Button } from '../../toolkit/controls/button'
import { Form } from '../../toolkit/form/form'
import { UserInfoAction } from './action'
import { profileFields } from './fields'
import { isLoaded, type UserInfoState } from './state'
import styles from './view.module.css'

export function UserInfoView(props: ViewProps<UserInfoState>) {
  const { state, dispatch, context } = props
  const child = isLoaded(state) ? (
    <Profile {...props} />
  ) : (
    <WaitingPanel loader={state.loader} onRetry={() => dispatch(UserInfoAction.getProfile())} />
  )
  return buildScaffoldPage({ context, title: '个人资料', child })
}

function Profile({ state, dispatch }: ViewProps<UserInfoState>) {
  const { userProfile, formKey, pickImage } = state
  const picked = useMemo(() => pickImage && URL.createObjectURL(pickImage), [pickImage])

  function pick({ target }: ChangeEvent<HTMLInputElement>) {
    const file = target.files?.[0]
    if (file) void dispatch(UserInfoAction.changeData({ pickImage: file }))
  }

  function submit() {
    if (formKey.validate()) void dispatch(UserInfoAction.submit())
  }

  return (
    <Form formKey={formKey} initial={userProfile} className={styles.form}>
      <label className={styles.avatar}>
        <Avatar address={picked ?? String(userProfile.api_avatar ?? '')} size={72} isRound />
        <MdPhotoCamera size={16} />
        <input type="file" accept="image/*" aria-label="更换头像" onChange={pick} />
      </label>
      {profileFields.map(buildFormItem)}
      <Button onClick={submit} busy={useBusy(UserInfoAction.submit) && '提交中...'} shape="rounded">
        提交
      </Button>
    </Form>
  )
}
