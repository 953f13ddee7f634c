import { useState } from 'react'
import { Button, LinkButton } from '../../src/toolkit/controls/button'
import { ListRow } from '../../src/toolkit/controls/list_row'
import { Spinner } from '../../src/toolkit/controls/spinner'

export default function Controls() {
  const [taps, setTaps] = useState(0)
  const count = () => setTaps((before) => before + 1)
  return (
    <main style={{ display: 'grid', gap: 12, padding: 16 }}>
      <output>点击{taps}次</output>
      <Button onClick={count}>提交</Button>
      <Button onClick={count} busy="登录中...">
        提交
      </Button>
      <Button onClick={count} shape="rounded">
        保存
      </Button>
      <div style={{ display: 'flex', justifyContent: 'space-between' }}>
        <LinkButton onClick={count}>去注册</LinkButton>
        <LinkButton onClick={count}>忘记密码?</LinkButton>
      </div>
      <div style={{ display: 'flex', alignItems: 'center', gap: 16 }}>
        <Spinner size={20} />
        <Spinner />
      </div>
      <div>
        <ListRow onClick={count}>修改密码</ListRow>
        <ListRow onClick={count}>检查更新</ListRow>
      </div>
    </main>
  )
}
