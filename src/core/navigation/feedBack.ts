import { navigate } from '.'

/** Opens the form in which the user tells what went wrong; `feedPage` names the place that it is about. */
export const goFeedBack = (feedPage: string) => navigate('webContent', { type: 'feedBack', feedPage })
