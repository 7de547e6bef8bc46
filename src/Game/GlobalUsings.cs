global using VDKNetWork;

// Action is the protocol's list of actions. Delegates with arguments keep their name (Action<T>); the one without is
// written System.Action.
global using Action = VDKNetWork.Action;
global using Request = VDKNetWork.Request;
global using Response = VDKNetWork.Response;
