#pragma once

// Lets the lower floors ask for the skills. Must come before the first card is read.
void AddSkills();
