export { Expandable as Collapsible } from 'rn-qlx-foundation/Components/Accordion/Expandable';
