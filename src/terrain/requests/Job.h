#pragma once

#include <cstdint>

using Ticket = std::uint64_t;

// A question on its way to the worker and back. The ticket leads to the receiver of the answer, unless that
// has cancelled.
template <class Question>
struct Job {
  Ticket ticket;
  Question question;
};
