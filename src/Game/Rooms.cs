// Every room exists from the start, so that the list of global usings stands; a room's line goes when its first type comes.
namespace Tavolix.Events { }
namespace Tavolix.Server { }
namespace Tavolix.Teams { }
namespace Tavolix.UiLevel { }
