import { navigate } from '.'

/** Opens the feedback form. `feedPage` names the screen that the feedback is about. */
export const goFeedBack = (feedPage: string) => navigate('webContent', { type: 'feedBack', feedPage })
