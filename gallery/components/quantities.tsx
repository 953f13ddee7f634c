import { useState } from 'react'
import { FormBuilderNumber } from '../../src/components/stepper/form_builder_number'
import { ZuStepper } from '../../src/components/stepper/zu_stepper'
import { Button } from '../../src/toolkit/controls/button'
import { Form } from '../../src/toolkit/form/form'
import { FormKey } from '../../src/toolkit/form/form_key'

export default function Quantities() {
  const [formKey] = useState(() => new FormKey())
  const [told, setTold] = useState<readonly unknown[]>([])
  const [alone, setAlone] = useState<number | undefined>(3)
  const [lines, setLines] = useState(['甲', '乙', '丙'])
  const tell = (quantity: number) => setTold((all) => [...all, quantity])
  return (
    <main style={{ height: '100%', overflow: 'auto', padding: 16, background: 'var(--sheet)' }}>
      <Form formKey={formKey} initial={{ plain: 3 }}>
        <FormBuilderNumber
          attribute="number"
          label="配货"
          initialValue={5}
          max={5}
          budget={5}
          saleType="配货"
          onChanged={tell}
        />
        <FormBuilderNumber attribute="bought" label="采购" initialValue={0} max={2} budget={2} saleType="采购" />
        <FormBuilderNumber attribute="plain" label="数目" />
        <FormBuilderNumber attribute="fixed" label="只读数量" initialValue={12345678} readOnly />
        {lines.map((line, index) => (
          <FormBuilderNumber key={line} attribute={`number${index}`} label={line} initialValue={5} />
        ))}
        <Button onClick={() => formKey.validate() && setTold([JSON.stringify(formKey.values)])}>提交</Button>
      </Form>
      <Button onClick={() => setLines(lines.slice(1))}>去掉第一行</Button>
      <FormBuilderNumber attribute="single" label="表单之外" initialValue={7} onChanged={tell} />
      <div style={{ width: 130 }}>
        <ZuStepper value={alone} step={2} max={8} onChange={setAlone} />
      </div>
      <output>{told.join(' ')}</output>
    </main>
  )
}
