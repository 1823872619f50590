#pragma once

/// Fills in the questions that lower rooms have for the user.
void answerQuestionsOfLowerRooms();
