#pragma once

class Node;

// The long-lived objects of accounts, inbox and arena, over the backend on this computer.
void BuildOnlineServices(Node& node);
