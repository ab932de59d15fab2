export { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';
