#pragma once

#include <memory>

#include "online/cloud/cloud_functions.h"

class BackendStore;
struct BackendContent;

// The cloud functions, run on this computer whatever their region: one transaction for each call.
class LocalBackend final : public CloudFunctions {
 public:
  explicit LocalBackend(std::shared_ptr<BackendStore> backendStore) : store(std::move(backendStore)) {}

  std::future<FirebaseResponse> Call(const std::string& region, const std::string& name,
                                     const std::string& arguments) override;

 private:
  std::shared_ptr<BackendStore> store;
  std::shared_ptr<const BackendContent> content;  // Read at the first call.
};
