#pragma once

// What has opened in the story (UnlockManager) is told in the menus: one thing at a time, when nothing else
// is up. The friends hear of it, too.
void tellStoryNews();  // once a frame

// Over whatever is shown: the player has just bought it.
void tellStoryNewsAtOnce();
