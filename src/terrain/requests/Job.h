#pragma once

#include <cstdint>

using Ticket = std::uint64_t;

// A question on its way to the worker and back. Its ticket finds who has asked, if he still wants to know.
template <class Question>
struct Job {
  Ticket ticket;
  Question question;
};
