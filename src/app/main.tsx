// The translate calls come first: tables of data read their labels through them.
import '../localization/translate.ts';
import { createRoot } from 'react-dom/client';
import '../ui/tokens.css';

createRoot(document.getElementById('root') as HTMLElement).render(<h1>Vesklume</h1>);
